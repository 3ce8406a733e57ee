/*
 * Lists the members of ErrorType by name, covering login, trading, clans, groups, loadouts and
 * blocking.
 */
#include "messages/ErrorType.h"

#include "base/Enum.h"

// Not every value is a failure: GenericSuccess and LoadoutSaveSuccess report that an action
// worked, so code that receives an ErrorType can't treat its mere presence as an error.
// GenericFailure, UnknownError and RequestFailedToProcess name no specific cause.
ENUM_MEMBERS(ErrorType, AlreadyLoggedIn, OutdatedClient, ConfigMismatch, UpdateInProgress, InventoryMismatch,
             TooManyLogins, DailyLoginLimitReached, OtherPlayerOffline, OtherPlayerInventoryFull,
             UnknownError, NotWhiteListed, OtherPlayerIsBusy, InvitationExpired, GroupIsFull,
             CantDoThatWhileInRaid, CantSendItemToIronman, CantInviteIronmanToClan, CantInviteIronmanToParty,
             IronmenCantDoThis, CantJoinIronmanClan, EventIsCurrentlyRunning, NoGuildMembersAvailable,
             EventOnCooldown, DailyEventsAlreadyCompleted, CantJoinGuildEventBecauseOfGuildSwitch,
             NeedToLeaveGuildEventToDoThis, GenericSuccess, NotTester, PlayerCantReceiveItemsRightNow,
             LoadoutSaveSuccess, LoadoutIsEmpty, LoadoutAlreadyEquipped, InventoryTooFullToEquipLoadout,
             InventoryTooFull, LoadoutNameTaken, ClanVaultFull, ShopPurchaseFailed, ApplicationExpired,
             FeatureIsDisabled, GenericFailure, TooManyItemsSentToPlayer,
             PlayerHasTooManyItemsInRetrievalService, PlayerNotFound, OtherPlayerHasBlockedYou,
             ActionWouldPutPlayerAboveItemLimit, DailyExperienceCapReached, NameTaken, PlayerAlreadyBlocked,
             PlayerNotBlocked, OtherPlayerNeedsToBeRegistered, RequestFailedToProcess)
