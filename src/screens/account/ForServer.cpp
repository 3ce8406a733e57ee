/*
 * Encrypts short texts for the game server and sends two-factor codes in that form. Both
 * two-factor popups use it.
 */
#include "screens/account/ForServer.h"

#include "base/Log.h"
#include "base/RSAManager.h"
#include "engine/DeploymentConfig.h"
#include "ui/popups/Popups.h"

std::optional<std::string> EncryptForServer(std::string_view text)
{
    try {
        return RSAManager::EncryptString(text, ActiveDeployment()->ServerPublicKey);
    } catch (const std::exception &error) {
        // A failed encryption ends here: it is logged, the player sees a general error, and the
        // empty result tells callers to send nothing.
        Log::Error(std::string("Nothing was sent: ") + error.what());
        Popups::ShowError("operation_couldnt_be_completed");
        return {};
    }
}

bool SendCode(std::string_view code)
{
    const auto encrypted = EncryptForServer(code);
    if (encrypted)
        NetworkClient::SendAndWait(VerifyTwoFactorAuthenticationCodeMessage{.EncryptedCode = *encrypted});
    return encrypted.has_value();
}
