#include "state/Rows.h"

#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "messages/TaskMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/skilling/TaskManager.h"
#include "ui/navigation/TutorialState.h"

namespace
{
/// Throws for a task that the table lacks, which ends the message.
const JobTask &GetTask(TaskType type, int taskId)
{
    if (const auto *task = TaskManager::Instance().FindTask(type, taskId))
        return *task;
    throw std::out_of_range("The server completed the unknown task " + EnumName(type) + ' ' +
                            std::to_string(taskId));
}
} // namespace

void RegisterTaskRows()
{
    MessageRows::AddEvent<FailPlunderTaskMessage>(NetworkEvents::OnPlunderTaskFailMessageReceived);
    MessageRows::AddEvent(NetworkEvents::OnTaskStartedMessageReceived);
    MessageRows::AddEvent(NetworkEvents::OnItemRefined);
    MessageRows::Add<CompleteTaskMessage>([](const auto &message) {
        const auto &task = GetTask(TaskType(message.TaskType), message.TaskId);
        TutorialState::Progress(task);
        NetworkEvents::OnTaskCompleteMessageReceived(message, task);
    });
    MessageRows::Add<CompletePlunderTaskMessage>([](const auto &message) {
        NetworkEvents::OnPlunderTaskCompleteMessageReceived(message,
                                                            GetTask(TaskType::Plundering, message.TaskId));
    });
    MessageRows::Add(MessageType::ActiveTaskCancelledMessage,
                     [](const Json &) { TaskManager::Instance().TryCancelActiveTask(); });
}
