#pragma once

#include <QThreadPool>

#include "engine/MainThreadDispatcher.h"
#include "engine/Outcome.h"
#include "engine/Routine.h"

/// Does long work on another thread, while frames go on, and continues with its result on the main one:
/// `const auto table = co_await RunOnWorkerThread([text] { return ReadTable(text); });`
///
/// The work must own all that it uses, for it goes on when the routine that waits is stopped.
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
