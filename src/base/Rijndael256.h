#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

/// The Rijndael cipher with a block and a key of 256 bits each. AES, which libraries offer, has only the
/// smaller block.
class Rijndael256
{
public:
    using Block = std::array<std::uint8_t, 32>;

    explicit Rijndael256(const Block &key);

    Block Encrypt(Block block) const;
    Block Decrypt(Block block) const;

private:
    static constexpr std::size_t Rounds = 14;

    std::array<Block, Rounds + 1> roundKeys;
};
