#include "server/account/PhoneCodes.h"

#include <algorithm>
#include <iostream>
#include <random>

#include "engine/GameTime.h"
#include "server/account/Decryption.h"

namespace
{
constexpr auto CodeValidity = std::chrono::minutes(10);
constexpr int MaxWrongCodes = 5; ///< wrong attempts for one code, over all connections
/// The response to each further code after too many wrong ones. Error 255 has no text of its own, so the
/// client shows the text that `LocKey` names.
const ErrorMessage TooManyWrongCodes{.Error = ErrorType(255), .LocKey = "too_many_wrong_codes"};

bool IsPhoneNumber(std::string_view text)
{
    const auto isDigit = [](char character) { return character >= '0' && character <= '9'; };
    if (text.starts_with('+'))
        text.remove_prefix(1);
    const auto digits = std::ranges::count_if(text, isDigit);
    return digits >= 7 && digits <= 15 &&
           std::ranges::all_of(text, [&](char character) { return isDigit(character) || character == ' '; });
}
} // namespace

PhoneCodes::PhoneCodes(GameServer &gameServer, SignIn &signIn) : gameServer(gameServer), signIn(signIn)
{
    signIn.RequestPhoneCode = std::bind_front(&PhoneCodes::RequestCode, this);
    gameServer.Handle<RequestAuthenticationStateMessage>([&gameServer](auto &session, const auto &) {
        gameServer.Send(
            session, SendAuthenticationStateMessage{.AuthenticationEnabled = !session.Player->Phone.empty()});
    });
    gameServer.Handle<RegisterPhoneNumberMessage>(
        [this](auto &session, const auto &request) { Register(session, request.EncryptedPhoneNumber); });
    gameServer.HandleBeforeSignIn<VerifyTwoFactorAuthenticationCodeMessage>(
        [this](auto &session, const auto &request) {
            session.Player ? Confirm(session, request.EncryptedCode)
                           : SignInWithCode(session, request.EncryptedCode);
        });
}

std::string PhoneCodes::CodeOf(const Player &player) const
{
    const auto code = codes.find(&player);
    return code == codes.end() || code->second.Expires < GameTime::Now() ? "" : code->second.Text;
}

void PhoneCodes::Send(const Player &player, std::string newPhone)
{
    auto &code = codes[&player];
    // Keeps the current code if the player repeats the sign-in. A new code would allow more guesses, and
    // would invalidate the code that the player is typing.
    if (CodeOf(player).empty() || !newPhone.empty() || !code.NewPhone.empty()) {
        code = {.NewPhone = std::move(newPhone)};
        std::random_device random; // cannot be predicted, unlike the game's random numbers
        for (int i = 0; i < 6; ++i)
            code.Text += char('0' + std::uniform_int_distribution(0, 9)(random));
    }
    code.Expires = GameTime::Now() + CodeValidity;
    std::cout << "SMS to " << player.Username << ": " << code.Text << std::endl;
}

bool PhoneCodes::HasTooManyWrongAttempts(const Player &player) const
{
    return !CodeOf(player).empty() && codes.at(&player).WrongAttempts >= MaxWrongCodes;
}

std::optional<PhoneCodes::Code> PhoneCodes::TakeCode(const Player &player, std::string_view encryptedText)
{
    const auto code = CodeOf(player);
    if (code.empty() || HasTooManyWrongAttempts(player))
        return {};
    if (DecryptForServer(encryptedText) == code)
        return codes.extract(&player).mapped();
    ++codes[&player].WrongAttempts;
    return {};
}

bool PhoneCodes::RequestCode(GameServer::Session &session, Player &player)
{
    if (player.Phone.empty())
        return false;
    if (HasTooManyWrongAttempts(player)) {
        gameServer.Send(session, TooManyWrongCodes);
        return true;
    }
    session.PlayerEnteringCode = &player;
    Send(player, {});
    gameServer.Send(session, RequestTwoFactorAuthenticationCodeFromClientMessage());
    return true;
}

void PhoneCodes::Register(const GameServer::Session &session, std::string_view encryptedNumber)
{
    const auto number = DecryptForServer(encryptedNumber);
    // Rejects a second phone number. Otherwise anybody who finds a signed-in device could take over the
    // account.
    if (!number || !IsPhoneNumber(*number) || !session.Player->Phone.empty())
        return gameServer.Send(session, InvalidPhoneNumberMessage());
    Send(*session.Player, *number);
    gameServer.Send(session, InitialPhoneNumberRegistrationSuccessMessage());
}

void PhoneCodes::Confirm(const GameServer::Session &session, std::string_view encryptedCode)
{
    const auto code = TakeCode(*session.Player, encryptedCode);
    if (!code || code->NewPhone.empty())
        return gameServer.Send(session, InvalidAuthCodeSubmittedMessage());
    session.Player->Phone = code->NewPhone;
    gameServer.Send(session, ConfirmPhoneRegistrationMessage());
}

void PhoneCodes::SignInWithCode(GameServer::Session &session, std::string_view encryptedCode)
{
    if (!session.PlayerEnteringCode)
        return;
    if (TakeCode(*session.PlayerEnteringCode, encryptedCode))
        signIn.Enter(session, *std::exchange(session.PlayerEnteringCode, nullptr));
    else if (HasTooManyWrongAttempts(*session.PlayerEnteringCode))
        gameServer.Send(session, TooManyWrongCodes);
    else
        gameServer.Send(session, InvalidAuthCodeSubmittedMessage());
}
