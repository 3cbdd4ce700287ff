namespace ZLT.GoogleDriveAccess.Internal;

/// <summary>The service account that the tool acts for, and the file with its key.</summary>
public sealed class JWTParams
{
    public string user = "";
    public string scope = "";
    public string aud = "";
    public int expireSeconds = JWT.DefaultExpirationSeconds;
    public string keyPath = "";
}
