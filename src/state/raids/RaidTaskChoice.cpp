#include "state/raids/RaidTaskChoice.h"

#include "messages/RaidMessages.h"
#include "session/NetworkClient.h"

const std::optional<RaidTaskChoice::Choice> &RaidTaskChoice::Current() const
{
    return requested.empty() ? running : requested.back();
}

void RaidTaskChoice::Press(Choice choice)
{
    if (Current() == choice)
        Stop();
    else
        Start(choice);
}

void RaidTaskChoice::Start(Choice choice)
{
    requested.push_back(choice);
    NetworkClient::SendData(
        RaidPlayerStartPrepActivityMessage{.TaskType = choice.TaskType, .AdditionalTaskInfo = choice.TaskId});
}

void RaidTaskChoice::Stop()
{
    Forget();
    NetworkClient::SendData(RaidPlayerEndPrepActivityMessage());
}

void RaidTaskChoice::OnStarted()
{
    running.reset();
    if (requested.empty())
        return;
    running = requested.front();
    requested.pop_front();
}

void RaidTaskChoice::OnRefused()
{
    if (!requested.empty())
        requested.pop_front();
}

void RaidTaskChoice::Forget()
{
    requested.clear();
    running.reset();
}
