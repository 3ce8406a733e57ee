#pragma once

#include "base/Event.h"
#include "messages/ItemMessages.h"
#include "state/SceneSingleton.h"

struct Item;
struct JobTask;

/// Refines weapons and tools with materials. The result is applied when the server responds, even if the
/// player has selected another item or closed the page.
class WeaponRefinement : public SceneSingleton<WeaponRefinement>
{
public:
    /// Raised when an item was refined. Passes the refined item, which is already in the inventory.
    static inline Event<const Item &> OnRefined;

    WeaponRefinement();

    /// Sends the request, and shows the loading popup until the server responds.
    static void Request(const JobTask &task, const Item &weapon);

private:
    static void OnItemRefined(UpgradeWeaponMessage response);
};
