#pragma once

#include <string_view>

/// Helper for a cloud database.
namespace DatabaseHelper
{
/// Returns a collection with records of type `T`. `user` is the database library's signed-in user. Currently
/// unused.
template<class T, class User>
auto GetRemoteCollection(User &user, std::string_view databaseName, std::string_view collectionName)
{
    return user.GetClient().GetDatabase(databaseName).template GetCollection<T>(collectionName);
}
} // namespace DatabaseHelper
