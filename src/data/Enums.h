#pragma once

#include "base/Enum.h"

/// Enumerations shared by the game data and the messages. They are sent as numbers, so add new members only
/// at the end.

enum class Skill {
    None,
    Rigour,
    Strength,
    Defence,
    Archery,
    Magic,
    Health,
    Crafting,
    Woodcutting,
    Carpentry,
    Fishing,
    Cooking,
    Mining,
    Smithing,
    Foraging,
    Farming,
    Agility,
    Plundering,
    Enchanting,
    Brewing,
    Exterminating
};
enum class GameMode { NotSelected, Default, Ironman };
enum class FTUEStage {
    BeginTutorialStage,
    MiningStage,
    SmeltingStage,
    WoodcuttingStage,
    ArrowCraftingStage,
    PurchaseBowStage,
    EquipItemsStage,
    KillTurkeyStage,
    Completed
};
enum class PlayerToggleableSetting { AutoEat, AutoLoot, PickyEater, ExterminatingAutoComplete };

enum class ItemCategory {
    None,
    Weapons,
    Tools,
    Armours,
    Jewelry,
    MasteryCapes,
    SkillingOutfits,
    Food,
    Potions,
    Consumables,
    Gemstones,
    Keys,
    OresAndBars,
    LogsAndPlanks,
    SeedsAndHarvest,
    EnchantmentScrolls,
    Activatables,
    Miscellaneous,
    Pets
};
enum class EquipmentSlot {
    None,
    Boots,
    Jewellery,
    Gloves,
    Legs,
    Body,
    LeftHand,
    RightHand,
    Amulet,
    Ammunition,
    Cape,
    Head,
    BootsLeft,
    Bracelet,
    Belt,
    Pet,
    Earrings
};
enum class WeaponType { None, Normal, Refined, Great, Elite, Superior, Outstanding, Godlike, Otherworldly };
enum class WeaponClassType {
    None,
    Scimitar,
    Longsword,
    Club,
    BattleAxe,
    HeavyHammer,
    Bow,
    Crossbow,
    Staff,
    Spear
};
enum class WeaponEffectType { None, Flaming, Ghostly, Void, Nature };
enum class ItemActivatableType { None = 0, WeaponEffect = 2, TreasureChest = 3, Potion = 4, BossPage = 10 };
enum class ItemEffectTriggerType { None, Lifesteal };
enum class MasteryCapeType { None, Completionist, Skilling, Combat };
enum class EnchantmentScrollType { None, Common, Rare, Exceptional };
enum class PotionType {
    None,
    Swiftness,
    Negotiation,
    Resurrection,
    Forgery,
    GreatSight,
    Trickery,
    DarkMagic,
    PurePower,
    AncientKnowledge
};

enum class TaskType {
    None,
    Woodcutting,
    Fishing,
    Mining,
    Carpentry,
    Smelting,
    Smithing,
    Combat,
    Cooking,
    Foraging,
    Farming,
    Crafting,
    Agility,
    Plundering,
    Enchanting,
    Brewing,
    Exterminating
};
enum class TaskUpgradeInteraction {
    None,
    UpgradeSaveCosts,
    UpgradeAutoCook,
    UpgradePlankGoldDecrease,
    UpgradeWoodcuttingExtraPlank,
    LampExtraCoal
};
enum class TaskPotionInteraction { None, Trickery };
enum class QuestState { None, InProgress, CompletedRewardNotClaimed, CompletedRewardClaimed };
enum class QuestDifficulty { None, Easy, Medium, Hard, Extreme };
enum class QuestPeriodType { None, Daily, Weekly };
enum class QuestPlayerAction { None, ReturnToTaskAfterCompletion, AutoComplete };

enum class AttackStyle { None, Stab, Slash, Pound, Crush, Archery, Magic, RandomizeOnCombatStart, ApplyAll };
enum class AttackType { None, Melee, Archery, Magic };
enum class CombatStyle { Mixed, Accurate, Aggressive, Defensive };
enum class CombatEndReason { Undefined, Leave, Death, BossDead };
enum class PvmStatType {
    None,
    Griffin,
    Devil,
    Hades,
    Zeus,
    Medusa,
    Chimera,
    Kronos,
    ReckoningOfTheGods,
    GuardiansOfTheCitadel,
    MalignantSpider,
    SkeletonWarrior,
    OtherworldlyGolem
};
enum class GroupInvitationResponse {
    success,
    player_not_found,
    player_is_busy,
    application_expired,
    exterminating_monster_not_assigned,
    generic_failure
};
enum class ExterminatingShopUnlockType { None, CancelTask, AutoComplete };

enum class UpgradeType {
    upgrade_housing,
    upgrade_bank_space,
    upgrade_woodcutting_boost,
    upgrade_fishing_boost,
    upgrade_automatic_eating,
    upgrade_automatic_looting,
    upgrade_offline_progression,
    upgrade_guild_quests,
    upgrade_farming,
    upgrade_foraging,
    upgrade_smelting_cost,
    upgrade_auto_cook,
    upgrade_plank_cost,
    upgrade_save_ammo,
    upgrade_combat_dodge,
    upgrade_combat_quest_boost,
    clan_upgrade_get_up,
    clan_upgrade_strength_in_numbers,
    clan_upgrade_bigger_bottles,
    clan_upgrade_group_effort,
    clan_upgrade_an_offer_they_cant_refuse,
    clan_upgrade_yoink,
    clan_upgrade_bullseye,
    clan_upgrade_gatherers,
    upgrade_teamwork,
    upgrade_boss_slayer,
    upgrade_toolbelt,
    upgrade_lazy_raider,
    upgrade_ancient_wisdom,
    upgrade_master_crafter,
    clan_upgrade_gatherer_event_completions,
    clan_upgrade_gatherer_event_cooldown,
    clan_upgrade_crafting_event_completions,
    clan_upgrade_crafting_event_cooldown,
    upgrade_loadouts,
    clan_upgrade_easy_events,
    upgrade_kronos_protection,
    clan_upgrade_turkey_chasers,
    clan_upgrade_line_the_turkeys_up,
    upgrade_auto_cook_meat_combat,
    upgrade_better_skinner,
    upgrade_upgraded_fisherman,
    upgrade_upgraded_lumberjack,
    upgrade_arrow_crafter,
    upgrade_delicate_manufacturing,
    upgrade_responsible_drinking,
    upgrade_last_negotiation,
    upgrade_kronos_item_boost,
    upgrade_picky_eater,
    upgrade_prestigious_woodworking,
    upgrade_getting_in_sync,
    clan_upgrade_auto_clan_boss,
    clan_upgrade_clan_boss_boost,
    upgrade_bounty_hunter
};
enum class RewardType { Item, Upgrade, MasteryCape };
enum class ShopType { GeneralStore, UpgradeDealership, MasteryCapes };
enum class CategoryType {
    General,
    Skilling,
    Combat,
    Weaponry,
    Armoury,
    FarmersMarket,
    Tools,
    CompletionistCape,
    SkillingCape,
    CombatCape,
    Cosmetics,
    ItemUnlocks
};
enum class MarketOfferStatus { Active, Completed, Aborted };

enum class GuildRank { member, deputy, leader };
enum class ClanCategory { None, Casual, Competitive, Hardcore };
enum class GuildActionResponse {
    guild_already_exists,
    guild_invalid_characters,
    guild_name_too_long,
    guild_name_too_short,
    guild_creation_requirements_not_met,
    invited_player_is_already_in_a_guild,
    other_player_is_offline,
    guild_is_full,
    application_already_active,
    application_has_expired,
    invitation_has_expired,
    guild_not_found,
    guild_application_sent,
    guild_invitation_sent,
    guild_not_recruiting
};
enum class ClanEventType { None, Gathering, Crafting, CombatBigExpDaily, CombatBigLootDaily };
enum class ClanEventBossType { None, OtherWorldlyGolem, SkeletonWarrior, MalignantSpider };
enum class ClanBossModifierType { None, AttackSpeed, LootRolls };
enum class ClanBossLeaveReason { Unknown, PlayerLeft, BossDefeated, DefeatedByBoss };

enum class RaidType { None, ReckoningOfTheGods, GuardiansOfTheCitadel };
enum class RaidPhase { None, InitialPreparation, SubsequentPreparation, Battle, Boss, End };
enum class RaidCitadelEnemyType { Melee, Archery, Magic };

enum class ChannelId {
    none,
    general,
    help,
    trade,
    privatemessage,
    clan_private,
    combatteam,
    raid,
    combatlfg,
    raidlfg,
    clan_public
};
enum class EmojiType {
    Angry,
    Blush,
    Cool,
    Cry,
    Cute,
    Dead,
    Heart,
    Kiss,
    LaughCry,
    Poop,
    Puke,
    Scared,
    Shocked,
    Silly,
    SillyWink,
    ThumbsDown,
    ThumbsUp
};

enum class HolidayEvent { None, Halloween, Christmas, Valentines, Easter };
enum class HolidayEventCurrencyDropSource { None, Chest, DemiBoss, Kronos };
