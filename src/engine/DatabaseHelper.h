#pragma once

#include <string_view>

/// Access to a cloud database. The game does not use one, so `User` can be any library's type for a signed-in
/// user.
namespace DatabaseHelper
{
// Not used by the game.
template<class T, class User>
auto GetRemoteCollection(User &user, std::string_view databaseName, std::string_view collectionName)
{
    return user.GetClient().GetDatabase(databaseName).template GetCollection<T>(collectionName);
}
} // namespace DatabaseHelper
