namespace Kestrune.DebugTools;

/// <summary>The version of each store's build, and the one that was built last.</summary>
public sealed record AppVersionData
{
    public string BundleVersionAndoid { get; set; } = "";

    public string BundleVersionIOS { get; set; } = "";

    public string SavedBundleVersionAndoid { get; set; } = "1.0.0";

    public string SavedBundleVersionIos { get; set; } = "1.0.0";
}

/// <summary>The settings of a store build. The game itself does not read them.</summary>
public abstract record IPlatformBuildSettings
{
    public string CompanyName { get; set; } = "";

    public string ProductName { get; set; } = "";

    public string ApplicationIdentifier { get; set; } = "";

    public AppVersionData AppVersionData { get; set; } = new();
}

/// <summary>For Android. The passwords of keystore and key come from the build environment and are never stored here.</summary>
public sealed record GPPlatformBuildSettings : IPlatformBuildSettings
{
    public string KeystoreName { get; set; } = "";

    public string KeyAliasName { get; set; } = "";

    public bool UseAPKExpansionFiles { get; set; }

    public bool DebugMenuEnabled { get; set; }

    public byte TargetSdkVersions { get; set; }

    public string FilePrefix { get; set; } = "";
}

public sealed record IOSPlatformBuildSettings : IPlatformBuildSettings
{
    public string TargetOSVersionString { get; set; } = "";

    public string appleDeveloperTeamID { get; set; } = "";

    public bool DebugMenuEnabled { get; set; }
}
