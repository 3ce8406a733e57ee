#pragma once

#include "data/items/Item.h"
#include "screens/items/ItemPopover.h"
#include "ui/popups/PopupManager.h"

/// A square that shows an item and tells of it under the pointer: a slot of the inventory or of the
/// equipment. The player carries an item from one to another by dragging it, or with the space bar.
class ItemSlotTile : public Screen
{
    SCREEN(ItemSlotTile)
    WIDGET(square)      ///< the item's picture, grade and amount
    WIDGET(name)        ///< of the item; while there is none, of the place
    WIDGET(placeholder) ///< the outline of what belongs here
    Q_PROPERTY(bool locked MEMBER locked NOTIFY changed)
    Q_PROPERTY(bool flipped MEMBER flipped NOTIFY changed)
    Q_PROPERTY(bool movable MEMBER movable NOTIFY changed)
    Q_PROPERTY(bool lit MEMBER lit NOTIFY changed)
    Q_PROPERTY(bool tellsMore READ TellsMore NOTIFY changed) ///< than its name, in a popup
    Q_PROPERTY(BaseHardPopup *home READ Home CONSTANT)       ///< the popup that it lies in; null on a page
    Q_PROPERTY(PopupManager *popups READ Popups CONSTANT)

public:
    static inline Event<> OnStartDragItem;
    static inline Event<> OnEndDragItem;

    /// Null for an empty place.
    const ::Item *Item() const { return item; }
    bool IsLocked() const { return locked; }
    bool IsFlipped() const { return flipped; }
    /// Its item is being carried, or the carried one belongs here.
    bool IsLit() const { return lit; }

    /// Where the item that the player carries comes from; null while there is none.
    static ItemSlotTile *Carried() { return carried; }

    // What the player does
    /// The pointer, a finger or the keyboard's focus rests here, or no longer does.
    Q_INVOKABLE void look(bool closely, bool byFinger);
    Q_INVOKABLE void pickUp();
    /// Puts the carried item down here.
    Q_INVOKABLE void putDown();
    /// Leaves the carried item where it is.
    Q_INVOKABLE void letGo();
    /// The one key that does both.
    Q_INVOKABLE void pickUpOrPutDown() { carried ? putDown() : pickUp(); }

Q_SIGNALS:
    void changed();

protected:
    explicit ItemSlotTile(Screen *parent);

    void OnHidden() override;

    /// `emptyName` is what the place is called without an item.
    void ShowItem(const ::Item *item, std::string_view amount, std::string_view emptyName);
    void SetLocked(bool locked) { Set(this->locked, locked); }
    void SetFlipped(bool flipped) { Set(this->flipped, flipped); }
    void SetMovable(bool movable) { Set(this->movable, movable); }
    void SetLit(bool lit) { Set(this->lit, lit); }

    /// What it tells of its item while the player looks at it.
    enum class Info { Name, Value, Everything };
    void SetInfo(Info next) { tells = next; }
    /// For the handler of each press, which ends the look. True when it was only there to look: a finger that
    /// has rested.
    bool OnlyLooked();

    /// The player has put this place's item down on another one.
    virtual void OnDroppedOn(ItemSlotTile &) {}

private:
    void Set(bool &state, bool next);
    BaseHardPopup *Home() const;
    static PopupManager *Popups() { return &PopupManager::Instance(); }
    bool TellsMore() const { return item && tells != Info::Name; }
    void StopTelling();
    void Notify();

    static inline QPointer<ItemSlotTile> carried;

    const ::Item *item = nullptr;
    bool locked = false;
    bool flipped = false;
    bool movable = false;
    bool lit = false;
    Info tells = Info::Name;
    bool looked = false;
    bool fingerRested = false;
    PopoverHandle info;
};
