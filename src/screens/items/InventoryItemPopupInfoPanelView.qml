import QtQuick
import Game.items
import Game.ui

ItemDetailsView {
    id: view

    readonly property Widget panel: (screen as InventoryItemPopupInfoPanel)?.panel ?? null

    slotSize: 104
    named: false
    onPanelChanged: if (panel) panel.drawnBy(view)
}
