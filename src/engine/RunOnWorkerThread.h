#pragma once

#include <QThreadPool>

#include "engine/MainThreadDispatcher.h"
#include "engine/Outcome.h"
#include "engine/Routine.h"

/// Runs a long computation on a worker thread and returns its result on the main thread:
/// `const auto table = co_await RunOnWorkerThread([text] { return ReadTable(text); });`
///
/// `work` must own all data that it uses, because it continues even if the waiting routine is stopped.
template<class Work>
Routine<std::invoke_result_t<Work>> RunOnWorkerThread(Work work)
{
    using Result = std::shared_ptr<Outcome<std::invoke_result_t<Work>>>;
    const auto result = co_await Await<Result>([&work](auto done) {
        QThreadPool::globalInstance()->start([work = std::move(work), done = std::move(done)]() mutable {
            const auto result =
                std::make_shared<typename Result::element_type>(Result::element_type::Of(work));
            MainThreadDispatcher::Enqueue([done = std::move(done), result] { done(result); });
        });
    });
    co_return result->Take();
}
