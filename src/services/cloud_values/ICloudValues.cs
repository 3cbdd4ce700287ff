namespace VortaRun.Services;

/// <summary>Small values that another platform shares between the player's devices.</summary>
public interface ICloudValues
{
    bool Has(string key);

    int GetInt(string key, int missing = 0);

    float GetFloat(string key, float missing = 0);

    string GetText(string key, string missing = "");

    void SetInt(string key, int value);

    void SetFloat(string key, float value);

    void SetText(string key, string value);

    void Delete(string key);

    void DeleteAll();
}
