#pragma once

#include "data/items/Item.h"
#include "screens/items/ItemPopover.h"
#include "ui/popups/PopupManager.h"

/// A square that shows an item, with details in a tooltip: a slot of the inventory or of the equipment. The
/// player moves items between tiles by dragging, or by keyboard with the space bar.
class ItemSlotTile : public ViewModel
{
    VIEW_MODEL(ItemSlotTile)
    WIDGET(square)
    WIDGET(name)        ///< the item's name, or the name of the empty slot
    WIDGET(placeholder) ///< the icon of the kind of item that fits
    Q_PROPERTY(bool locked MEMBER locked NOTIFY changed)
    Q_PROPERTY(bool iconMirrored MEMBER iconMirrored NOTIFY changed)
    Q_PROPERTY(bool movable MEMBER movable NOTIFY changed)
    Q_PROPERTY(bool highlighted MEMBER highlighted NOTIFY changed)
    /// True if the tooltip is a popup with details, not only the name.
    Q_PROPERTY(bool hasDetails READ HasDetails NOTIFY changed)
    /// The popup that contains the tile, or `nullptr` on a page.
    Q_PROPERTY(BaseHardPopup *parentPopup READ ParentPopup CONSTANT)
    Q_PROPERTY(PopupManager *popups READ Popups CONSTANT)

public:
    static inline Event<> OnStartDragItem;
    static inline Event<> OnEndDragItem;

    /// `nullptr` if the slot is empty.
    const ::Item *Item() const { return item; }
    bool IsLocked() const { return locked; }
    bool IsIconMirrored() const { return iconMirrored; }
    /// True while the player moves this tile's item, or an item that fits into this tile.
    bool IsHighlighted() const { return highlighted; }

    /// The tile from which the player is moving an item, or `nullptr`.
    static ItemSlotTile *Carried() { return carried; }

    /// Called when the pointer, a finger or the keyboard focus begins or ends resting on the tile. Shows or
    /// hides the item's details.
    Q_INVOKABLE void inspect(bool inspecting, bool byTouch);
    Q_INVOKABLE void pickUp();
    /// Drops the moved item on this tile.
    Q_INVOKABLE void putDown();
    Q_INVOKABLE void cancelMove();
    Q_INVOKABLE void pickUpOrPutDown() { carried ? putDown() : pickUp(); }

Q_SIGNALS:
    void changed();

protected:
    explicit ItemSlotTile(ViewModel *parent);

    void OnHidden() override;

    /// `emptyName` is the name that is shown if `item` is `nullptr`.
    void ShowItem(const ::Item *item, std::string_view amount, std::string_view emptyName);
    void SetLocked(bool locked) { Set(this->locked, locked); }
    void SetIconMirrored(bool mirrored) { Set(iconMirrored, mirrored); }
    void SetMovable(bool movable) { Set(this->movable, movable); }
    void SetHighlighted(bool highlighted) { Set(this->highlighted, highlighted); }

    /// How much the tooltip shows about the item.
    enum class DetailLevel { Name, Value, Everything };
    void SetDetailLevel(DetailLevel level) { detailLevel = level; }
    /// Closes the item's details. Returns true if a long touch had opened them, so that the click must be
    /// ignored. Each click handler calls this first.
    bool EndLongTouch();

    /// Called when the player has dropped this tile's item on the given tile.
    virtual void DropItemOn(ItemSlotTile &) {}

private:
    void Set(bool &state, bool next);
    BaseHardPopup *ParentPopup() const;
    static PopupManager *Popups() { return &PopupManager::Instance(); }
    bool HasDetails() const { return item && detailLevel != DetailLevel::Name; }
    void CloseDetails();
    void UpdateDetails();

    static inline QPointer<ItemSlotTile> carried;

    const ::Item *item = nullptr;
    bool locked = false;
    bool iconMirrored = false;
    bool movable = false;
    bool highlighted = false;
    DetailLevel detailLevel = DetailLevel::Name;
    bool inspected = false;
    bool openedByTouch = false;
    PopoverHandle details;
};
