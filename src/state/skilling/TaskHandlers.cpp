#include "state/RegisterMessageHandlers.h"

#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "messages/TaskMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/skilling/TaskManager.h"
#include "ui/navigation/TutorialState.h"

namespace
{
/// Throws if the task is unknown. In a message handler, the exception ends the handling of the message.
const JobTask &GetTask(TaskType type, int taskId)
{
    if (const auto *task = TaskManager::Instance().FindTask(type, taskId))
        return *task;
    throw std::out_of_range("The server completed the unknown task " + EnumName(type) + ' ' +
                            std::to_string(taskId));
}
} // namespace

void RegisterTaskHandlers()
{
    MessageHandlers::AddEvent<FailPlunderTaskMessage>(NetworkEvents::OnPlunderTaskFailMessageReceived);
    MessageHandlers::AddEvent(NetworkEvents::OnTaskStartedMessageReceived);
    MessageHandlers::AddEvent(NetworkEvents::OnItemRefined);
    MessageHandlers::Add<CompleteTaskMessage>([](const auto &message) {
        const auto &task = GetTask(TaskType(message.TaskType), message.TaskId);
        TutorialState::Progress(task);
        NetworkEvents::OnTaskCompleteMessageReceived(message, task);
    });
    MessageHandlers::Add<CompletePlunderTaskMessage>([](const auto &message) {
        NetworkEvents::OnPlunderTaskCompleteMessageReceived(message,
                                                            GetTask(TaskType::Plundering, message.TaskId));
    });
    MessageHandlers::Add(MessageType::ActiveTaskCancelledMessage,
                         [](const Json &) { TaskManager::Instance().TryCancelActiveTask(); });
}
