/*
 * Registers the members of the chat's enums, messages and nested records with the record macros.
 * The names must match the declarations in the header, and a new member has to be added in both
 * places.
 */
#include "messages/ChatMessages.h"

#include "base/Record.h"

// Lists the members in the order of their values, from `None` = 0 to
// `AuthenticationCompleteMessage` = 9. The block entries are named `ChatBlockMessage` and
// `ChatUnblockMessage`, while their structs are `ChatboxBlockMessage` and `ChatboxUnblockMessage`.
ENUM_MEMBERS(ChatMessageType, None, AuthenticationMessage, ChatActionResponseMessage, ChatboxMessage,
             ChatboxPrivateMessage, ChatBlockMessage, ChatUnblockMessage,
             SetChatboxChannelConfigurationMessage, InformClientMuteMessage, AuthenticationCompleteMessage)
ENUM_MEMBERS(ChatResponseType, None, OtherPlayerIsOffline, GenericSuccess, GenericFailure, MissingPriviledges)

MESSAGE_RECORD(ChatboxChannelConfiguration, ChannelId, Enabled, NotificationsEnabled)
MESSAGE_RECORD(MongoChatMessage, Message, Sender, Premium, Gilded, GameMode)
MESSAGE_RECORD(MongoChatHistory, General, Help, Trade, ClanHub, CombatLFG, RaidLFG)
MESSAGE_RECORD(AuthenticationMessage, SessionTicket)
MESSAGE_RECORD(ChatActionResponseMessage, ResponseType, LocKey)
MESSAGE_RECORD(ChatboxMessage, ChannelId, Message, GameMode, IsPremium, IsGilded, GuildName, Sender)
MESSAGE_RECORD(ChatboxPrivateMessage, SendingPlayer, ReceivingPlayer, Message, SendingPlayerIsPremium,
               SendingPlayerIsPremiumPlus, GameMode)
MESSAGE_RECORD(ChatboxBlockMessage, PlayerToBlock)
MESSAGE_RECORD(ChatboxUnblockMessage, PlayerToUnblock)
MESSAGE_RECORD(SetChatboxChannelConfigurationMessage, ChannelId, Enabled, NotificationsEnabled)
MESSAGE_RECORD(InformClientMuteMessage, Muted)
MESSAGE_RECORD(AuthenticationCompleteMessage, ChatChannelSettings, BlockedPlayers, GuildChatHistoryMessages)
