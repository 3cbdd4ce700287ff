if (args is ["generate"]) { VortaRun.Authoring.Generators.Generators.Run("content"); }
