#pragma once

#include <string_view>

/// The way into a cloud data service. The game uses none, so the user is whatever type such a service's
/// library has for somebody who is signed in there.
namespace DatabaseHelper
{
// Without a caller in the game.
template<class T, class User>
auto GetRemoteCollection(User &user, std::string_view databaseName, std::string_view collectionName)
{
    return user.GetClient().GetDatabase(databaseName).template GetCollection<T>(collectionName);
}
} // namespace DatabaseHelper
