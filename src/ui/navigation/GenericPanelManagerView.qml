pragma ComponentBehavior: Bound
import QtQuick
import Game.ui

/// The view of a GenericPanelManager: a strip of tabs that switches between panels. If there is not enough space, the
/// tabs move closer together, then become smaller. If they still do not fit, the strip can be dragged sideways.
Flickable {
    id: view
    required property GenericPanelManager viewModel

    /// Pixels by which the padding of each tab is reduced, so that all tabs fit.
    readonly property int paddingReduction: {
        let count = 0
        let neededWidth = -tabRow.spacing
        for (let i = 0; i < tabRepeater.count; ++i) {
            const tab = tabRepeater.itemAt(i) as GTab
            if (tab?.widget.visible) {
                ++count
                neededWidth += tab.implicitWidth + tabRow.spacing
            }
        }
        return Math.max(0, Math.min(20, Math.ceil((neededWidth - width) / Math.max(1, count))))
    }

    implicitHeight: 41
    contentWidth: Math.max(width, Math.floor(tabRow.implicitWidth * tabRow.scale))
    contentHeight: height
    interactive: contentWidth > width
    clip: interactive
    boundsBehavior: Flickable.StopAtBounds

    GLine { y: 40; width: view.contentWidth; height: 1 }
    GTabs {
        id: tabRow
        scale: Math.max(Theme.smallestType / Theme.label.pixelSize, Math.min(1, view.width / implicitWidth))
        transformOrigin: Item.TopLeft
        Repeater {
            id: tabRepeater
            model: view.viewModel.tabs
            GTab {
                required property PanelTab row
                // Right end of the selected tab. Also changes when its text becomes bold.
                readonly property real rightEnd: selected ? x + width : 0
                widget: row?.button ?? null // null if the tab was removed before its view was created
                text: row?.name.text ?? ""
                width: implicitWidth - view.paddingReduction
                height: implicitHeight / tabRow.scale
                leftPadding: 12 - view.paddingReduction / 2
                rightPadding: leftPadding
                onActiveFocusChanged: if (activeFocus) view.reveal(this)
                onRightEndChanged: if (selected) view.reveal(this)
            }
        }
    }

    function reveal(tab: Item) {
        const left = tab.x * tabRow.scale
        if (interactive)
            contentX = Math.max(left + tab.width * tabRow.scale - width, Math.min(left, contentX))
    }
}
