global using Kestrune.Data.Enums;
global using Kestrune.Engine;
global using Kestrune.Manager;
global using Kestrune.Testing;
