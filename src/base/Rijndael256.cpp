/*
 * Implements Rijndael on blocks of 32 bytes. The substitution tables are computed at compile time
 * from arithmetic in GF(2^8). The constructor expands the key into 15 round keys, which Encrypt
 * and Decrypt then only read. Decrypt undoes the steps of Encrypt in the opposite order, so a
 * change to one needs its counterpart in the other.
 */
#include "base/Rijndael256.h"

#include <algorithm>
#include <bit>

namespace
{
using Byte = std::uint8_t;
using Block = Rijndael256::Block;
using Table = std::array<Byte, 256>;

// A block consists of eight columns of four bytes, stored one after the other.
constexpr size_t Columns = 8;
// These shifts belong to blocks of eight columns. AES, with four columns, shifts by 0, 1, 2 and 3.
constexpr size_t RowShifts[] = {0, 1, 3, 4};

constexpr Byte Double(Byte value)
{
    // The cast drops the ninth bit, and 0x1b makes up for it: 0x80 becomes 0x1b, while 0x40 simply
    // becomes 0x80.
    return Byte(value << 1 ^ (value & 0x80 ? 0x1b : 0));
}

/// Multiplies in the finite field GF(2^8), where addition is XOR.
constexpr Byte Multiply(Byte left, Byte right)
{
    Byte product = 0;
    // Adds `left` times each power of two contained in `right`. For a factor of 3 that is `left ^
    // Double(left)`.
    for (; right != 0; right >>= 1, left = Double(left))
        if (right & 1)
            product ^= left;
    return product;
}

/// Returns the multiplicative inverse in GF(2^8), which is value^254. The inverse of 0 is 0.
constexpr Byte Invert(Byte value)
{
    Byte inverse = 1;
    // The seven squarings give the powers 2, 4, 8 and so on to 128, whose exponents add up to 254.
    for (int i = 0; i < 7; ++i) {
        value = Multiply(value, value);
        inverse = Multiply(inverse, value);
    }
    return inverse;
}

constexpr Table MakeSBox()
{
    Table table{};
    for (size_t i = 0; i < table.size(); ++i) {
        const Byte inverse = Invert(Byte(i));
        // The inverse is combined with its four rotations and a constant, so 0 maps to 0x63
        // instead of to itself.
        table[i] = 0x63 ^ inverse;
        for (int rotation = 1; rotation <= 4; ++rotation)
            table[i] ^= std::rotl(inverse, rotation);
    }
    return table;
}

constexpr Table MakeInverseSBox(const Table &sBox)
{
    Table table{};
    for (size_t i = 0; i < table.size(); ++i)
        table[sBox[i]] = Byte(i);
    return table;
}

constexpr Table SBox = MakeSBox();
constexpr Table InverseSBox = MakeInverseSBox(SBox);

void AddRoundKey(Block &block, const Block &other)
{
    for (size_t i = 0; i < block.size(); ++i)
        block[i] ^= other[i];
}

/// Substitutes every byte and rotates each row of the block to the left by its RowShifts entry.
Block SubstituteAndShiftRows(const Block &block)
{
    Block result;
    for (size_t i = 0; i < block.size(); ++i)
        result[i] = SBox[block[(i + 4 * RowShifts[i % 4]) % block.size()]];
    return result;
}

Block UndoSubstituteAndShiftRows(const Block &block)
{
    Block result;
    for (size_t i = 0; i < block.size(); ++i)
        result[(i + 4 * RowShifts[i % 4]) % block.size()] = InverseSBox[block[i]];
    return result;
}

/// Multiplies each column by a circulant matrix whose first row is `factors`.
Block MixColumns(const Block &block, const std::array<Byte, 4> &factors)
{
    Block result{};
    for (size_t i = 0; i < block.size(); ++i)
        for (size_t row = 0; row < 4; ++row)
            result[i] ^= Multiply(block[i - i % 4 + row], factors[(row + 4 - i % 4) % 4]);
    return result;
}
} // namespace

Rijndael256::Rijndael256(const Block &key)
{
    roundKeys[0] = key;
    Byte roundConstant = 1;
    for (size_t round = 1; round <= Rounds; ++round) {
        const Block &previousKey = roundKeys[round - 1];
        Block &next = roundKeys[round];
        // The last column of the previous key, rotated by one byte and substituted, starts the
        // next key.
        std::array<Byte, 4> word{SBox[previousKey[29]], SBox[previousKey[30]], SBox[previousKey[31]],
                                 SBox[previousKey[28]]};
        word[0] ^= roundConstant;
        roundConstant = Double(roundConstant);
        for (size_t column = 0; column < Columns; ++column) {
            // Keys of 256 bits need this extra substitution halfway, without a rotation.
            if (column == Columns / 2)
                for (Byte &byte : word)
                    byte = SBox[byte];
            for (size_t row = 0; row < 4; ++row)
                next[4 * column + row] = word[row] ^= previousKey[4 * column + row];
        }
    }
}

Rijndael256::Block Rijndael256::Encrypt(Block block) const
{
    AddRoundKey(block, roundKeys[0]);
    for (size_t round = 1; round < Rounds; ++round) {
        block = MixColumns(SubstituteAndShiftRows(block), {2, 3, 1, 1});
        AddRoundKey(block, roundKeys[round]);
    }
    // The last round has no MixColumns, which is why Decrypt starts without it.
    block = SubstituteAndShiftRows(block);
    AddRoundKey(block, roundKeys[Rounds]);
    return block;
}

Rijndael256::Block Rijndael256::Decrypt(Block block) const
{
    AddRoundKey(block, roundKeys[Rounds]);
    block = UndoSubstituteAndShiftRows(block);
    for (size_t round = Rounds - 1; round > 0; --round) {
        // The round key was added after mixing, so it must be removed before the mixing is undone.
        // The factors 14, 11, 13, 9 form the inverse of the matrix 2, 3, 1, 1.
        AddRoundKey(block, roundKeys[round]);
        block = UndoSubstituteAndShiftRows(MixColumns(block, {14, 11, 13, 9}));
    }
    AddRoundKey(block, roundKeys[0]);
    return block;
}
