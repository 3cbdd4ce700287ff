/*
 * Builds the text header.claims.signature that AuthManager posts as its assertion. Get encodes the
 * header and the claims, signs the two joined by a dot and appends the signature.
 */
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using ZLT.Json;

namespace ZLT.GoogleDriveAccess.Internal;

/// <summary>A signed statement of who asks for access, by which the service gives out a token.</summary>
public sealed class JWT(JWTParams account, long issueSeconds)
{
    /// <summary>
    /// RS256 means RSA with SHA-256 and PKCS #1 v1.5 padding, so a change here must be matched in
    /// the SignData call.
    /// </summary>
    public const string Header = """{"alg":"RS256","typ":"JWT"}""";
    public const int DefaultExpirationSeconds = 3600;

    /// <summary>Signs the statement with the account's key, which is opened with its password.</summary>
    public string Get(byte[] certData, string password)
    {
        var content = $"{EncodeToBase64Url(Header)}.{EncodeToBase64Url(GetClaimJson())}";
        using var certificate = X509CertificateLoader.LoadPkcs12(certData, password, X509KeyStorageFlags.EphemeralKeySet);
        // GetRSAPrivateKey gives null for a certificate without an RSA private key; AuthManager
        // turns the exception into a failed status.
        using var key = certificate.GetRSAPrivateKey() ?? throw new CryptographicException("The key file holds no private key");
        var signature = key.SignData(Encoding.ASCII.GetBytes(content), HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        return $"{content}.{Base64Url.EncodeToString(signature)}";
    }

    /// <summary>
    /// The end is counted from the issue time in seconds: issued at 1000 with the default of 3600,
    /// the statement ends at 4600.
    /// </summary>
    public string GetClaimJson() => JsonMapper.ToJson(new Claim
    {
        iss = account.user,
        scope = account.scope,
        aud = account.aud,
        exp = issueSeconds + account.expireSeconds,
        iat = issueSeconds,
    });

    private static string EncodeToBase64Url(string text) => Base64Url.EncodeToString(Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// The field names become the claim names in the JSON, so they are part of the format.
    /// </summary>
    private sealed class Claim
    {
        public string iss = "";
        public string scope = "";
        public string aud = "";
        public long exp;
        public long iat;
    }
}
