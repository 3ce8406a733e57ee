#pragma once

#include "base/Event.h"
#include "messages/ItemMessages.h"
#include "state/SceneSingleton.h"

struct Item;
struct JobTask;

/// Refines weapons and tools. The server does it at once, but its answer may come late: it is carried out
/// whenever it comes, whatever the player has chosen or closed meanwhile.
class WeaponRefinement : public SceneSingleton<WeaponRefinement>
{
public:
    /// With what came of it, which the player has by then.
    static inline Event<const Item &> OnRefined;

    WeaponRefinement();

    /// Sends the request behind the loading popup.
    static void Request(const JobTask &task, const Item &weapon);

private:
    static void OnItemRefined(UpgradeWeaponMessage answer);
};
