/*
 * Compiles a vertex and a fragment shader at the first Use and passes values to them by name. Use
 * has to come before any Set or SetTexture, since these write to the shader that is enabled and
 * look names up in the compiled program. Names that the shader doesn't have are passed over
 * silently, so one caller can serve shaders with different inputs. The private Set carries the
 * plain values and arrays; matrices and textures take ways of their own.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>A pair of shaders from the program's own shader files, compiled when it is first used.</summary>
internal sealed unsafe class ShaderProgram(string vertexFile, string fragmentFile, string feature = "") : IDisposable
{
    /// <summary>
    /// Also keeps the -1 of names that the shader lacks, so the driver is asked once for each name.
    /// </summary>
    private readonly Dictionary<string, int> locations = [];
    private uint id;

    public void Use()
    {
        if (id == 0)
        {
            Compile();
        }
        Rlgl.EnableShader(id);
    }

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);

    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);

    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);

    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4);

    public void Set(string name, Engine.Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    public void Set(string name, ReadOnlySpan<float> values)
    {
        fixed (float* first = values)
        {
            Set(name, first, ShaderUniformDataType.Float, values.Length);
        }
    }

    /// <summary>
    /// Each color goes over as four floats, so the count is that of colors: 3 colors are 12 floats
    /// but count as 3.
    /// </summary>
    public void Set(string name, ReadOnlySpan<Engine.Color> values)
    {
        fixed (Engine.Color* first = values)
        {
            Set(name, first, ShaderUniformDataType.Vec4, values.Length);
        }
    }

    /// <summary>A matrix for row vectors, as the core uses them.</summary>
    public void Set(string name, in Matrix4x4 value)
    {
        int location = LocationOf(name);
        if (location >= 0)
        {
            // Raylib's matrices are for column vectors, with the shift in the fourth column; the
            // core has it in the fourth row.
            Rlgl.SetUniformMatrix(location, Matrix4x4.Transpose(value));
        }
    }

    /// <summary>Binds a texture to one of the sixteen slots and tells the shader where it is.</summary>
    public void SetTexture(string name, int slot, uint texture)
    {
        // Without this input the slot keeps the texture it had.
        if (LocationOf(name) < 0)
        {
            return;
        }
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Set(name, &slot, ShaderUniformDataType.Int);
        // Other code binds textures without choosing a slot, as EmptyTexture does, and would
        // otherwise replace the one just bound here.
        Rlgl.ActiveTextureSlot(0);
    }

    public void Dispose()
    {
        if (id != 0)
        {
            Rlgl.UnloadShaderProgram(id);
        }
    }

    private void Compile()
    {
        FirstUses.Note("shader", fragmentFile + feature);
        DriverCheck.Watch(() =>
        {
            fixed (byte* vertex = Code(vertexFile), fragment = Code(fragmentFile))
            {
                id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
            }
        });
        // Raylib answers a failed build with 0 or with its own default shader, which would draw
        // something wrong without a word.
        if (id == 0 || id == Rlgl.GetShaderIdDefault())
        {
            throw new InvalidOperationException($"The graphics driver refuses the shader {fragmentFile}");
        }
    }

    private void Set(string name, void* value, ShaderUniformDataType type, int count = 1)
    {
        int location = LocationOf(name);
        if (location >= 0)
        {
            Rlgl.SetUniform(location, value, (int)type, count);
        }
    }

    private int LocationOf(string name)
    {
        if (!locations.TryGetValue(name, out int location))
        {
            fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
            {
                location = Rlgl.GetLocationUniform(id, (sbyte*)text);
            }
            locations[name] = location;
        }
        return location;
    }

    /// <summary>
    /// The feature goes into both texts. The driver reads up to the zero byte, as it gets no
    /// length.
    /// </summary>
    private byte[] Code(string file) => Encoding.UTF8.GetBytes(ShaderFiles.Read(file, feature) + '\0');
}
