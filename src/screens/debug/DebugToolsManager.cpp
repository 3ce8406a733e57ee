/*
 * Starts capturing the log if the developer tools are enabled, and opens their popup on request.
 */
#include "screens/debug/DebugToolsManager.h"

#include "screens/debug/CapturedLog.h"
#include "screens/debug/DebugToolsPopup.h"
#include "ui/popups/OpenPopup.h"

void DebugToolsManager::Setup(bool debugToolsEnabled)
{
    if (debugToolsEnabled)
        CapturedLog::Instance().Begin();
}

void DebugToolsManager::OpenDebugToolsPopup()
{
    Popups::Open<DebugToolsPopup>();
}
