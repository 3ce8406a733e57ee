/*
 * Shows the captured log with an optional filter by level. `Show` rebuilds the list from position
 * 0, and `ShowNewer` then adds what was logged since. Both share `logPosition` and `onlyType`, so
 * that a message is not added twice and new ones follow the current filter.
 */
#include "screens/debug/DebugLogsPanel.h"

#include <algorithm>

#include "ui/popups/Popups.h"

void DebugMessage::Setup(const std::shared_ptr<const CapturedLog::Line> &line)
{
    text.SetText(line->OriginalMessage);
    // Levels above `Error` get the same color as errors.
    text.SetColor(line->Type >= Log::Level::Error     ? "danger"
                  : line->Type == Log::Level::Warning ? "warning"
                                                      : "secondaryText");
}

DebugLogsPanel::DebugLogsPanel(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(showAll.OnClick, [this] { Show({}); });
    WhileActive(showErrors.OnClick, [this] { Show(Log::Level::Error); });
    WhileActive(showWarnings.OnClick, [this] { Show(Log::Level::Warning); });
    WhileActive(clear.OnClick, [this] {
        CapturedLog::Instance().Clear();
        // Rebuilds the list with the current filter, because clearing the log does not touch the
        // rows.
        Show(onlyType);
    });
    WhileActive(save.OnClick, [] { Popups::ShowMessage("Currently not functional."); });
    // Uses `OnTimeAdvanced`, because it requests no frames: a new log message alone should not make the game
    // draw.
    WhileActive(Clock::OnTimeAdvanced, [this] { ShowNewer(); });
}

void DebugLogsPanel::Show(std::optional<Log::Level> onlyType)
{
    this->onlyType = onlyType;
    logPosition = 0;
    auto lines = CapturedLog::Instance().TakeNewer(logPosition);
    // Without a filter everything stays; otherwise the level has to match exactly.
    std::erase_if(lines, [onlyType](const auto &line) { return onlyType && line->Type != *onlyType; });
    std::ranges::reverse(lines);
    messages.Fill(std::move(lines));
}

void DebugLogsPanel::ShowNewer()
{
    // The lines come oldest first, so putting each in front leaves the newest on top: A, B becomes
    // B, A.
    for (auto &line : CapturedLog::Instance().TakeNewer(logPosition))
        if (!onlyType || line->Type == *onlyType)
            messages.AddInFront(std::move(line));
    // Keeps the list from outgrowing the log itself.
    messages.Shorten(CapturedLog::MaxLines);
}
