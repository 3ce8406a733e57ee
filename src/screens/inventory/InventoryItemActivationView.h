#pragma once

#include "screens/inventory/InventoryGrid.h"
#include "state/SceneSingleton.h"
#include "ui/navigation/Content.h"
#include "ui/popups/PopupManager.h"
#include "ui/widgets/HighlightableUI.h"

/// Lets the player choose one of his items for another one, such as a cosmetic scroll. All but the
/// inventory's slots is dark meanwhile.
class InventoryItemActivationView : public Screen, public SceneSingleton<InventoryItemActivationView>
{
    SCREEN(InventoryItemActivationView)
    WIDGET(blocker) ///< visible while he chooses
    WIDGET(instruction)
    WIDGET(cancel)
    CONTROL(HighlightableUI, highlight)
    Q_PROPERTY(PopupManager *popups READ Popups CONSTANT)

public:
    /// With the item that is activated, and the chosen one.
    using Callback = std::function<void(const Item &, const Item &)>;

    InventoryItemActivationView(Screen *parent, InventoryGrid &grid);

    /// Offers what the scroll would give another look.
    void ActivateCosmeticScroll(const Item &originItem, Callback callback);
    /// Opens the inventory, and afterwards the page from which the player came.
    void SelectActivatableItems(const Item &originItem, std::function<bool(const Item &)> fits,
                                std::string_view infoLocalizationKey, Callback callback);
    /// Without a choice under way it does nothing.
    void Deactivate();
    bool IsSelecting() const { return blocker.IsVisible(); }

protected:
    void OnHidden() override { End(); }

private:
    void End();
    static PopupManager *Popups();

    InventoryGrid &grid;
    Content returnTo = Content::Inventory;
};
