namespace Kestrune.Views.Tabs;

/// <summary>How the top card follows the finger, springs back or flies off.</summary>
public sealed partial class MatchTabView
{
    private float _dragStart;
    private float _dragOffset;

    /// <summary>The view updates only during a drag, so that a deck at rest costs no frames.</summary>
    public bool IsDragging
    {
        get => Updating;
        private set => Updating = value;
    }

    /// <summary>Refused while <see cref="MatchPageView.IsMatching"/> is set. A premium card stays on the deck.</summary>
    public void Like()
    {
        if (MainProfile is not { } profile)
            return;

        if (!IsMatching && !profile.IsPaid)
        {
            SendOff(_settings.CardSwipeEndPosition, OnLikeButtonTapEvent);
            return;
        }

        SpringBack();
        if (!IsMatching)
            PaidProfileLikeEvent?.Invoke(profile);
    }

    public void Dislike() => SendOff(-_settings.CardSwipeEndPosition, OnDislikeButtonTapEvent);

    public void ResetCardInstant() => IsDragging = false;

    protected override void OnActiveChanged(bool active)
    {
        if (!active)
            IsDragging = false;
    }

    protected override void OnUpdate(float seconds)
    {
        if (_mainCard is not { } card)
            return;

        var reach = _settings.DragSpeed * seconds;
        card.Position = new(Math.Clamp(_dragOffset, card.Position.X - reach, card.Position.X + reach), 0);
        card.UpdateAngle();
        _secondCard?.Scale = new(float.Lerp(_settings.BottomCardStartScale, _settings.SecondCardMaxScale, Math.Abs(card.Tilt)));
    }

    private void CardOnBeginCardDragEvent(Drag drag)
    {
        _mainCard!.StopMoving();
        _mainCard.Scale = Vector2.One;

        // A card that is caught while it springs back stays under the finger.
        _dragOffset = _mainCard.Position.X;
        _dragStart = drag.Start.X - _dragOffset;
        IsDragging = true;
        SetButtonsEnabled(false);
    }

    private void CardOnCardDragEvent(Drag drag) => _dragOffset = Math.Clamp(drag.Position.X - _dragStart, -_cardsArea.Size.X, _cardsArea.Size.X);

    private void CardOnCardReleaseEvent(int percent, ProfileData profile)
    {
        // The deck was rebuilt under the finger, and the pooled card now shows another character.
        if (!IsDragging)
            return;

        if (percent > _settings.SwipeThrashhold)
            Like();
        else if (percent < -_settings.SwipeThrashhold)
            Dislike();
        else
            SpringBack();
    }

    private async void SpringBack()
    {
        IsDragging = false;
        if (await _mainCard!.SlideTo(0, _settings.ResetCardTime))
            ResetButtonsState();
    }

    private void SendOff(float distance, Action<ProfileData> reportChoice)
    {
        if (TakeMainCard() is not { } card)
            return;

        IsDragging = false;
        SetButtonsEnabled(false);
        Fly(card, distance);

        // The choice comes before the top-up, which would otherwise deal the leaving card again. Its handler may rebuild the deck.
        reportChoice(card.GetProfile());
        PromoteSecondCard();
        PlaceSecondCard();
    }

    private async void Fly(CardView card, float distance)
    {
        _flyingCards.Add(card);

        // A tilted card reaches beyond its own width, so it fades on the last stretch instead of vanishing with a corner in sight.
        if (!await card.SlideTo(card.Position.X + distance, Math.Abs(distance) / _settings.SwipeTweenSpeed, fadesOut: true))
            return;

        _flyingCards.Remove(card);
        _pool.Despawn(card);
        if (IsEmpty)
            ShowNoCards();
        else if (_mainCard is not null && !IsDragging)
            ResetButtonsState();
    }
}
