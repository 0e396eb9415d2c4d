global using Kestrune.Data;
global using Kestrune.Data.Enums;
global using Kestrune.Data.Settings;
global using Kestrune.Engine;
global using Kestrune.Manager;
global using Kestrune.Signals;
global using Kestrune.Testing;
global using Xunit;
