#include "server/account/Decryption.h"

#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/rsa.h>

#include <memory>
#include <vector>

#include "base/Base64.h"
#include "server/account/PracticeKey.h"

std::optional<std::string> DecryptForServer(std::string_view base64)
{
    static const std::unique_ptr<BIO, decltype(&BIO_free_all)> text(BIO_new_mem_buf(PracticeKey, -1),
                                                                    BIO_free_all);
    static const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(
        PEM_read_bio_PrivateKey(text.get(), nullptr, nullptr, nullptr), EVP_PKEY_free);
    const std::unique_ptr<EVP_PKEY_CTX, decltype(&EVP_PKEY_CTX_free)> context(
        EVP_PKEY_CTX_new(key.get(), nullptr), EVP_PKEY_CTX_free);

    const auto cipher = Base64::Decode(base64);
    if (!cipher)
        return {};
    std::string plain(size_t(EVP_PKEY_get_size(key.get())), '\0');
    size_t size = plain.size();
    if (EVP_PKEY_decrypt_init(context.get()) != 1 ||
        EVP_PKEY_CTX_set_rsa_padding(context.get(), RSA_PKCS1_PADDING) != 1 ||
        EVP_PKEY_decrypt(context.get(), reinterpret_cast<unsigned char *>(plain.data()), &size,
                         cipher->data(), cipher->size()) != 1)
        return {};
    plain.resize(size);
    return plain;
}
