global using Kestrune.Data;
global using Kestrune.Data.Enums;
global using Kestrune.Engine;
global using Kestrune.Signals;
