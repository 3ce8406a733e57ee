#pragma once

#include <optional>

#include "data/clan/Guild.h"
#include "messages/ChatMessages.h"
#include "messages/PayloadRecords.h"

/// An entry of a clan's log.
struct ClanLogEntry {
    std::string Username; ///< the member whom the entry is about
    std::string Message;
    DateTime Timestamp;
};

/// A clan on the server. All members of this struct are saved, by the record in Clan.cpp.
struct Clan {
    ::Guild Guild;                                      ///< the part that the members' clients have a copy of
    std::vector<GuildApplicationForLogin> Applications; ///< in the format of the login data
    std::vector<ClanLogEntry> Log;                      ///< newest first
    // What each member has done for today's quests, by player name
    OrderedMap<std::string, int> ItemsHandedIn;
    OrderedMap<std::string, int> Kills;
    std::vector<MongoChatMessage> ChatLines; ///< saved messages of the clan's chat, newest first
    /// Boss and raid victories that were added by the developer tools, in addition to those of the members.
    OrderedMap<PvmStatType, int> ExtraVictories;
    std::string BulletinMessage;
    std::string BulletinInvitationCode;
    /// When the leader may confirm the deletion of the clan. Empty if no deletion is requested.
    std::optional<DateTime> EarliestDeletion;

    const std::string &Name() const { return Guild.Name; }
    bool Has(const std::string &username) const { return Guild.AllMembers.Contains(username); }
    /// An ironman's clan is full with one member.
    bool IsFull() const;
    bool HasAdmin(const std::string &username) const;
    /// Returns how active the clan is, from 0 to 100: the average of all members, who each lose 5 points per
    /// day offline.
    int ActivityScore() const;
    /// Returns false if the player has not applied.
    bool RemoveApplication(const std::string &applicant);
    void AddLogEntry(const std::string &username, std::string message);
    /// Replaces a player's name in the whole clan, including applications and log entries.
    void RenamePlayer(const std::string &oldName, const std::string &newName);
};
