// The core and the window library share some names; here they always mean the core's.
global using Color = VortaRun.Engine.Color;
global using Material = VortaRun.Engine.Material;
global using Mesh = VortaRun.Engine.Mesh;
global using RenderTexture = VortaRun.Engine.RenderTexture;
global using Shader = VortaRun.Engine.Shader;
global using Texture = VortaRun.Engine.Texture;
global using TextureWrap = VortaRun.Engine.TextureWrap;
