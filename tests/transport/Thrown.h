#pragma once

#include <exception>
#include <string>

/// Runs `work` and returns the message of the exception that it throws. If the exception has another type or
/// there is none, the returned text says so.
template<class Error, class Work>
std::string Thrown(Work work)
{
    try {
        work();
    } catch (const Error &error) {
        return error.what();
    } catch (const std::exception &other) {
        return std::string("(another kind of error) ") + other.what();
    }
    return "(no error)";
}

#define EXPECT_ERROR(statement, Error, text) EXPECT_EQ(Thrown<Error>([&] { statement; }), text)
