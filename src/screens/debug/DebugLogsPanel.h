#pragma once

#include "screens/debug/CapturedLog.h"
#include "ui/LazyRows.h"

/// A message of the log.
class DebugMessage : public ViewModel
{
    VIEW_MODEL(DebugMessage)
    WIDGET(text)

public:
    using ViewModel::ViewModel;

    void Setup(const std::shared_ptr<const CapturedLog::Line> &line);
};

/// The log, with the newest message first. Updates itself while it is open.
class DebugLogsPanel : public ViewModel
{
    VIEW_MODEL(DebugLogsPanel)
    WIDGET(showAll)
    WIDGET(showErrors) ///< Does not include exceptions.
    WIDGET(showWarnings)
    WIDGET(clear)
    WIDGET(save)
    LAZY_ROWS(DebugMessage, std::shared_ptr<const CapturedLog::Line>, messages)

public:
    explicit DebugLogsPanel(ViewModel *parent);

protected:
    void OnShown() override { Show({}); }

private:
    void Show(std::optional<Log::Level> onlyType);
    void ShowNewer();

    std::optional<Log::Level> onlyType;
    std::uint64_t logPosition = 0;
};
