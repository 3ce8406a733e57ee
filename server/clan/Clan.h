#pragma once

#include <optional>

#include "data/clan/Guild.h"
#include "messages/ChatMessages.h"
#include "messages/PayloadRecords.h"

/// A line of a clan's log.
struct ClanLogEntry {
    std::string Username; ///< whose log it belongs to as well
    std::string Message;
    DateTime Timestamp;
};

/// A clan as the practice server keeps it. Every member is saved, by the record in Clan.cpp.
struct Clan {
    ::Guild Guild; ///< its clients have copies of this
    std::vector<GuildApplicationForLogin> Applications;
    std::vector<ClanLogEntry> Log; ///< the newest first
    // What each member has done for today's quests
    OrderedMap<std::string, int> ItemsHandedIn;
    OrderedMap<std::string, int> Kills;
    std::vector<MongoChatMessage> ChatLines; ///< the newest first
    /// Of bosses and raids, beyond those of its members: the developer tools set what the clan has.
    OrderedMap<PvmStatType, int> ExtraVictories;
    std::string BulletinMessage;
    std::string BulletinInvitationCode;
    /// Its leader has asked for the deletion, and may carry it out from then on.
    std::optional<DateTime> EarliestDeletion;

    const std::string &Name() const { return Guild.Name; }
    bool Has(const std::string &username) const { return Guild.AllMembers.Contains(username); }
    /// A clan of an ironman is one of him alone.
    bool IsFull() const;
    bool HasAdmin(const std::string &username) const;
    /// Up to 100, while all its members play every day.
    int ActivityScore() const;
    /// False when the player has not applied.
    bool RemoveApplication(const std::string &applicant);
    void AddLogEntry(const std::string &username, std::string message);
    /// A member, or somebody who has applied or left, has another name.
    void Rename(const std::string &before, const std::string &now);
};
