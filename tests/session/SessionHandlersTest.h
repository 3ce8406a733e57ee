#pragma once

#include <gtest/gtest.h>

#include "base/Json.h"
#include "engine/LocalizationManager.h"
#include "engine/Scenes.h"
#include "tests/LogLines.h"
#include "tests/StepUntil.h"
#include "tests/Texts.h"
#include "tests/session/SessionWithoutServer.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/PopupManager.h"

/// Provides the session's message handlers, popups and an empty main menu, without a server.
class SessionHandlersTest : public testing::Test, SessionWithoutServer
{
protected:
    SessionHandlersTest()
    {
        UseEnglish();
        popups.SetActive(true);
        Scenes::Add("MainMenu", [] { return std::make_unique<Scene>(); });
        Scenes::Load("MainMenu");
        StepUntil([] { return !Scenes::IsChanging(); });
    }
    ~SessionHandlersTest() override { Scenes::Clear(); }

    /// Handles a message with the given type and JSON members: `Receive(140, R"("Username":"Ada")")`
    static void Receive(int type, const std::string &members = "")
    {
        MessageHandlers::Run(MessageType(type), ParseJson('{' + members + '}'));
    }
    /// Returns the text of the message popup, or an empty text if it is closed.
    std::string Message() const
    {
        auto *popup = popups.GetPopup<GenericPopup>();
        return popup->IsOpen() ? popup->message.Text() : "";
    }
    /// Returns whether the modal popup with this identifier is open.
    bool IsOpen(HardPopup popup) const { return popups.GetPopup(popup)->IsOpen(); }
    /// Returns the English text for the key. The test fails if there is none.
    static std::string TextOf(const std::string &key)
    {
        const auto text = LocalizationManager::GetLocalizedValue(key);
        EXPECT_NE(text, key);
        return text;
    }

    PopupManager popups;
    LogLines log;
};
