#pragma once

#include <exception>
#include <string>

/// The text of the error of that kind which the work throws; otherwise what happened in its place.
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
