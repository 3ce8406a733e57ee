#include "data/Enums.h"

ENUM_MEMBERS(Skill, None, Rigour, Strength, Defence, Archery, Magic, Health, Crafting, Woodcutting, Carpentry,
             Fishing, Cooking, Mining, Smithing, Foraging, Farming, Agility, Plundering, Enchanting, Brewing,
             Exterminating)
ENUM_MEMBERS(GameMode, NotSelected, Default, Ironman)
ENUM_MEMBERS(FTUEStage, BeginTutorialStage, MiningStage, SmeltingStage, WoodcuttingStage, ArrowCraftingStage,
             PurchaseBowStage, EquipItemsStage, KillTurkeyStage, Completed)
ENUM_MEMBERS(PlayerToggleableSetting, AutoEat, AutoLoot, PickyEater, ExterminatingAutoComplete)

ENUM_MEMBERS(ItemCategory, None, Weapons, Tools, Armours, Jewelry, MasteryCapes, SkillingOutfits, Food,
             Potions, Consumables, Gemstones, Keys, OresAndBars, LogsAndPlanks, SeedsAndHarvest,
             EnchantmentScrolls, Activatables, Miscellaneous, Pets)
ENUM_MEMBERS(EquipmentSlot, None, Boots, Jewellery, Gloves, Legs, Body, LeftHand, RightHand, Amulet,
             Ammunition, Cape, Head, BootsLeft, Bracelet, Belt, Pet, Earrings)
ENUM_MEMBERS(WeaponType, None, Normal, Refined, Great, Elite, Superior, Outstanding, Godlike, Otherworldly)
ENUM_MEMBERS(WeaponClassType, None, Scimitar, Longsword, Club, BattleAxe, HeavyHammer, Bow, Crossbow, Staff,
             Spear)
ENUM_MEMBERS(WeaponEffectType, None, Flaming, Ghostly, Void, Nature)
ENUM_MEMBERS(ItemActivatableType, None, WeaponEffect, TreasureChest, Potion, BossPage)
ENUM_MEMBERS(ItemEffectTriggerType, None, Lifesteal)
ENUM_MEMBERS(MasteryCapeType, None, Completionist, Skilling, Combat)
ENUM_MEMBERS(EnchantmentScrollType, None, Common, Rare, Exceptional)
ENUM_MEMBERS(PotionType, None, Swiftness, Negotiation, Resurrection, Forgery, GreatSight, Trickery, DarkMagic,
             PurePower, AncientKnowledge)

ENUM_MEMBERS(TaskType, None, Woodcutting, Fishing, Mining, Carpentry, Smelting, Smithing, Combat, Cooking,
             Foraging, Farming, Crafting, Agility, Plundering, Enchanting, Brewing, Exterminating)
ENUM_MEMBERS(TaskUpgradeInteraction, None, UpgradeSaveCosts, UpgradeAutoCook, UpgradePlankGoldDecrease,
             UpgradeWoodcuttingExtraPlank, LampExtraCoal)
ENUM_MEMBERS(TaskPotionInteraction, None, Trickery)
ENUM_MEMBERS(QuestState, None, InProgress, CompletedRewardNotClaimed, CompletedRewardClaimed)
ENUM_MEMBERS(QuestDifficulty, None, Easy, Medium, Hard, Extreme)
ENUM_MEMBERS(QuestPeriodType, None, Daily, Weekly)
ENUM_MEMBERS(QuestPlayerAction, None, ReturnToTaskAfterCompletion, AutoComplete)

ENUM_MEMBERS(AttackStyle, None, Stab, Slash, Pound, Crush, Archery, Magic, RandomizeOnCombatStart, ApplyAll)
ENUM_MEMBERS(AttackType, None, Melee, Archery, Magic)
ENUM_MEMBERS(CombatStyle, Mixed, Accurate, Aggressive, Defensive)
ENUM_MEMBERS(CombatEndReason, Undefined, Leave, Death, BossDead)
ENUM_MEMBERS(PvmStatType, None, Griffin, Devil, Hades, Zeus, Medusa, Chimera, Kronos, ReckoningOfTheGods,
             GuardiansOfTheCitadel, MalignantSpider, SkeletonWarrior, OtherworldlyGolem)
ENUM_MEMBERS(GroupInvitationResponse, success, player_not_found, player_is_busy, application_expired,
             exterminating_monster_not_assigned, generic_failure)
ENUM_MEMBERS(ExterminatingShopUnlockType, None, CancelTask, AutoComplete)

ENUM_MEMBERS(UpgradeType, upgrade_housing, upgrade_bank_space, upgrade_woodcutting_boost,
             upgrade_fishing_boost, upgrade_automatic_eating, upgrade_automatic_looting,
             upgrade_offline_progression, upgrade_guild_quests, upgrade_farming, upgrade_foraging,
             upgrade_smelting_cost, upgrade_auto_cook, upgrade_plank_cost, upgrade_save_ammo,
             upgrade_combat_dodge, upgrade_combat_quest_boost, clan_upgrade_get_up,
             clan_upgrade_strength_in_numbers, clan_upgrade_bigger_bottles, clan_upgrade_group_effort,
             clan_upgrade_an_offer_they_cant_refuse, clan_upgrade_yoink, clan_upgrade_bullseye,
             clan_upgrade_gatherers, upgrade_teamwork, upgrade_boss_slayer, upgrade_toolbelt,
             upgrade_lazy_raider, upgrade_ancient_wisdom, upgrade_master_crafter,
             clan_upgrade_gatherer_event_completions, clan_upgrade_gatherer_event_cooldown,
             clan_upgrade_crafting_event_completions, clan_upgrade_crafting_event_cooldown, upgrade_loadouts,
             clan_upgrade_easy_events, upgrade_kronos_protection, clan_upgrade_turkey_chasers,
             clan_upgrade_line_the_turkeys_up, upgrade_auto_cook_meat_combat, upgrade_better_skinner,
             upgrade_upgraded_fisherman, upgrade_upgraded_lumberjack, upgrade_arrow_crafter,
             upgrade_delicate_manufacturing, upgrade_responsible_drinking, upgrade_last_negotiation,
             upgrade_kronos_item_boost, upgrade_picky_eater, upgrade_prestigious_woodworking,
             upgrade_getting_in_sync, clan_upgrade_auto_clan_boss, clan_upgrade_clan_boss_boost,
             upgrade_bounty_hunter)
ENUM_MEMBERS(RewardType, Item, Upgrade, MasteryCape)
ENUM_MEMBERS(ShopType, GeneralStore, UpgradeDealership, MasteryCapes)
ENUM_MEMBERS(CategoryType, General, Skilling, Combat, Weaponry, Armoury, FarmersMarket, Tools,
             CompletionistCape, SkillingCape, CombatCape, Cosmetics, ItemUnlocks)
ENUM_MEMBERS(MarketOfferStatus, Active, Completed, Aborted)

ENUM_MEMBERS(GuildRank, member, deputy, leader)
ENUM_MEMBERS(ClanCategory, None, Casual, Competitive, Hardcore)
ENUM_MEMBERS(GuildActionResponse, guild_already_exists, guild_invalid_characters, guild_name_too_long,
             guild_name_too_short, guild_creation_requirements_not_met, invited_player_is_already_in_a_guild,
             other_player_is_offline, guild_is_full, application_already_active, application_has_expired,
             invitation_has_expired, guild_not_found, guild_application_sent, guild_invitation_sent,
             guild_not_recruiting)
ENUM_MEMBERS(ClanEventType, None, Gathering, Crafting, CombatBigExpDaily, CombatBigLootDaily)
ENUM_MEMBERS(ClanEventBossType, None, OtherWorldlyGolem, SkeletonWarrior, MalignantSpider)
ENUM_MEMBERS(ClanBossModifierType, None, AttackSpeed, LootRolls)
ENUM_MEMBERS(ClanBossLeaveReason, Unknown, PlayerLeft, BossDefeated, DefeatedByBoss)

ENUM_MEMBERS(RaidType, None, ReckoningOfTheGods, GuardiansOfTheCitadel)
ENUM_MEMBERS(RaidPhase, None, InitialPreparation, SubsequentPreparation, Battle, Boss, End)
ENUM_MEMBERS(RaidCitadelEnemyType, Melee, Archery, Magic)

ENUM_MEMBERS(ChannelId, none, general, help, trade, privatemessage, clan_private, combatteam, raid, combatlfg,
             raidlfg, clan_public)
ENUM_MEMBERS(EmojiType, Angry, Blush, Cool, Cry, Cute, Dead, Heart, Kiss, LaughCry, Poop, Puke, Scared,
             Shocked, Silly, SillyWink, ThumbsDown, ThumbsUp)

ENUM_MEMBERS(HolidayEvent, None, Halloween, Christmas, Valentines, Easter)
ENUM_MEMBERS(HolidayEventCurrencyDropSource, None, Chest, DemiBoss, Kronos)
