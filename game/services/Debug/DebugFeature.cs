namespace Kestrune.DebugTools;

/// <summary>The developers' tools: a menu behind a small tab at the screen's edge, and everything that it opens.</summary>
internal sealed class DebugFeature : Feature
{
    public override string Switch => "debug";

    public override void Project(Bindings bindings)
    {
        bindings.Add<DebugPopupController>();
        bindings.Add<ToolLauncher>();
        bindings.Add<DebugMenu>();
        bindings.AddMany([typeof(DeckTest), typeof(@test), typeof(VorrinPrototype), typeof(RouletteGamePrototype)]);
    }

    public override void ChatScene(Bindings bindings, Book? book)
    {
        if (book?.BookName != ProgressManager.DebugBookId)
            return;

        bindings.Remove<ChatManager>();
        bindings.Add<HarnessScene>();
        if (book.Type == DateDebugController.BookType)
            bindings.Add<DateDebugController>();
        else
            bindings.Add<ChatDebugController>();
    }
}
