import QtQuick
import Game.items
import Game.ui

ItemOrMonsterDetailsView {
    id: view

    readonly property Widget panel: (viewModel as InventoryItemPopupInfoPanel)?.panel ?? null

    slotSize: Theme.phone ? 64 : 104 // smaller on phones, which need the space for the buttons
    showsName: false
    onPanelChanged: if (panel) panel.setView(view)
}
