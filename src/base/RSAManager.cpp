/*
 * Encrypts a text with a PEM public key through OpenSSL and returns the result as Base64.
 * EncryptString lets ReadKey parse the key, then prepares a context and encrypts into a buffer of
 * the key's size. The OpenSSL objects are held by unique_ptr aliases, so they are also freed when
 * an exception is thrown.
 */
#include "base/RSAManager.h"

#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/rsa.h>

#include <memory>
#include <stdexcept>
#include <vector>

#include "base/Base64.h"

namespace
{
template<auto Free>
struct Release {
    void operator()(auto *object) const { Free(object); }
};
using Buffer = std::unique_ptr<BIO, Release<BIO_free_all>>;
using Key = std::unique_ptr<EVP_PKEY, Release<EVP_PKEY_free>>;
using Context = std::unique_ptr<EVP_PKEY_CTX, Release<EVP_PKEY_CTX_free>>;

/// Removes the indentation, because OpenSSL rejects a key with indented lines.
std::string WithoutIndent(std::string_view lines)
{
    std::string text;
    // Drops a blank only at the start of a line, because the spaces within the PEM header line
    // must stay.
    for (const char character : lines)
        if ((character != ' ' && character != '\t') || !(text.empty() || text.back() == '\n'))
            text += character;
    return text;
}

Key ReadKey(std::string_view publicKey)
{
    const auto text = WithoutIndent(publicKey);
    // The buffer reads from `text` without copying it, so `text` must be declared first and
    // outlive it.
    const Buffer buffer(BIO_new_mem_buf(text.data(), int(text.size())));
    Key key(PEM_read_bio_PUBKEY(buffer.get(), nullptr, nullptr, nullptr));
    if (!key || EVP_PKEY_get_base_id(key.get()) != EVP_PKEY_RSA)
        throw std::runtime_error("The server's public key cannot be read");
    return key;
}
} // namespace

std::string RSAManager::EncryptString(std::string_view text, std::string_view publicKey)
{
    const Key key = ReadKey(publicKey);
    const Context context(EVP_PKEY_CTX_new(key.get(), nullptr));
    std::vector<std::uint8_t> result(size_t(EVP_PKEY_get_size(key.get())));
    size_t size = result.size();
    // The order matters: the padding can only be set once the context is initialised for
    // encryption. `size` goes in as the capacity and comes out as the number of bytes written.
    if (EVP_PKEY_encrypt_init(context.get()) != 1 ||
        EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING) != 1 ||
        EVP_PKEY_encrypt(context.get(), result.data(), &size,
                         reinterpret_cast<const unsigned char *>(text.data()), text.size()) != 1)
        throw std::runtime_error("The text is too long for the server's public key");
    result.resize(size);
    return Base64::Encode(result);
}
