using System.Security.Cryptography;
using System.Text;

namespace Lumoria.Cryptography;

/// <summary>
/// Encrypts the texts that the studio's apps share. The apps look for a text under its encrypted key, so the same key must
/// always give the same result. Salt, vector and password are the studio's; without them nothing is encrypted.
/// </summary>
public sealed class AES
{
    const int Rounds = 1000, KeyLength = 32;

    static string SALT => BaseSettings.SharedSalt;
    static string INITVECTOR => BaseSettings.SharedVector;
    static string PASSWORD => BaseSettings.SharedPassword;

    public static bool IsReady => SALT != "" && INITVECTOR != "" && PASSWORD != "";

    public string Encrypt(string _plainText) => Convert.ToBase64String(EncryptToBytes(_plainText));

    /// <summary>Also decrypts a text that was part of a web address, where every plus has become a space.</summary>
    public string Decrypt(string _cipherText) => Decrypt(Convert.FromBase64String(_cipherText.Replace(' ', '+')));

    public byte[] EncryptToBytes(string _plainText, string? _password = null, string? _salt = null, string? _initialVector = null) =>
        EncryptToBytes(Encoding.UTF8.GetBytes(_plainText), _password, _salt, _initialVector);

    public byte[] EncryptToBytes(byte[] _plainTextBytes, string? _password = null, string? _salt = null, string? _initialVector = null)
    {
        using var cipher = CreateCipher(_password, _salt);
        return cipher.EncryptCbc(_plainTextBytes, Vector(_initialVector));
    }

    public string Decrypt(byte[] _cipherTextBytes, string? _password = null, string? _salt = null, string? _initialVector = null)
    {
        using var cipher = CreateCipher(_password, _salt);
        return Encoding.UTF8.GetString(cipher.DecryptCbc(_cipherTextBytes, Vector(_initialVector))).TrimEnd('\0');
    }

    static Aes CreateCipher(string? password, string? salt)
    {
        var cipher = Aes.Create();
        cipher.Key = Rfc2898DeriveBytes.Pbkdf2(Setting(password, PASSWORD), Setting(salt, SALT), Rounds, HashAlgorithmName.SHA1, KeyLength);
        return cipher;
    }

    static byte[] Vector(string? vector) => Setting(vector, INITVECTOR);

    static byte[] Setting(string? own, string shared) =>
        (string.IsNullOrEmpty(own) ? shared : own) is { Length: > 0 } text ? Encoding.UTF8.GetBytes(text) : throw new CryptographicException("The shared texts have no key");
}
