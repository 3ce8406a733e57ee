#include "state/raids/RaidTaskChoice.h"

#include "messages/RaidMessages.h"
#include "session/NetworkClient.h"

const std::optional<RaidTaskChoice::Choice> &RaidTaskChoice::Current() const
{
    return requestedTasks.empty() ? running : requestedTasks.back();
}

void RaidTaskChoice::Toggle(Choice choice)
{
    if (Current() == choice)
        Stop();
    else
        Start(choice);
}

void RaidTaskChoice::Start(Choice choice)
{
    requestedTasks.push_back(choice);
    NetworkClient::SendData(
        RaidPlayerStartPrepActivityMessage{.TaskType = choice.TaskType, .AdditionalTaskInfo = choice.TaskId});
}

void RaidTaskChoice::Stop()
{
    Clear();
    NetworkClient::SendData(RaidPlayerEndPrepActivityMessage());
}

void RaidTaskChoice::OnStarted()
{
    running.reset();
    if (requestedTasks.empty())
        return;
    running = requestedTasks.front();
    requestedTasks.pop_front();
}

void RaidTaskChoice::OnRejected()
{
    if (!requestedTasks.empty())
        requestedTasks.pop_front();
}

void RaidTaskChoice::Clear()
{
    requestedTasks.clear();
    running.reset();
}
