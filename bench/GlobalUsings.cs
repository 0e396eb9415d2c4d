global using System.Numerics;
global using Kestrune.Engine;
global using SkiaSharp;
