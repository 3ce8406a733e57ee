#pragma once

#include <string_view>

/// The way into a cloud data service, for whichever kind of signed-in user it brings.
namespace DatabaseHelper
{
// Without a caller in the game.
template<class T, class User>
auto GetRemoteCollection(User &user, std::string_view databaseName, std::string_view collectionName)
{
    return user.GetClient().GetDatabase(databaseName).template GetCollection<T>(collectionName);
}
} // namespace DatabaseHelper
