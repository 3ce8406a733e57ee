pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

/// The open list of a drop-down, below it or above, wherever there is more room.
GOverlay {
    id: overlay

    required property GDropDown choice
    owner: choice

    MouseArea {
        anchors.fill: parent
        onPressed: overlay.choice.forceActiveFocus(Qt.MouseFocusReason)
    }
    GPlank {
        readonly property real wanted: list.contentHeight + 6
        readonly property real below: overlay.height - overlay.place.y - overlay.choice.height - 14
        readonly property bool over: wanted > below && overlay.place.y > below
        x: overlay.place.x
        y: over ? overlay.place.y - height - 6 : overlay.place.y + overlay.choice.height + 6
        width: overlay.choice.width
        height: Math.min(wanted, over ? overlay.place.y - 14 : below)
        upper: Theme.nav
        lower: Theme.nav
        edge: Theme.control
        edgeWidth: 1
        depth: 0
        gloss: false
        shadow: "float"

        MouseArea { anchors.fill: parent } // a press on a locked entry closes nothing
        GList {
            id: list
            anchors { fill: parent; margins: 3 }
            model: overlay.choice.entries
            currentIndex: overlay.choice.selected
            delegate: GDropDownEntry {
                width: list.width
                chosen: index === overlay.choice.selected
                onClicked: overlay.choice.choose(index)
            }
            Keys.onShortcutOverride: event => event.accepted = event.key === Qt.Key_Escape
            Keys.onEscapePressed: overlay.choice.forceActiveFocus(Qt.TabFocusReason)
            onActiveFocusChanged: if (!activeFocus) overlay.choice.close()
            // Only a key gets here, also when the mouse has opened the list.
            onCurrentItemChanged: if (activeFocus && currentItem) (currentItem as GDropDownEntry).focusReason = Qt.TabFocusReason
            Component.onCompleted: {
                if (currentIndex < 0) // or the keyboard would find no way into the list
                    currentIndex = overlay.choice.entries.findIndex(entry => entry.interactable ?? true)
                // Or it would begin with the selected entry, as if there were none before it.
                positionViewAtBeginning()
                positionViewAtIndex(currentIndex, ListView.Contain)
                const reason = overlay.choice.visualFocus ? Qt.TabFocusReason : Qt.OtherFocusReason
                const first = currentItem ? currentItem : list
                overlay.choice.forceActiveFocus(reason) // first, or a popup would give it back to a field in it
                first.forceActiveFocus(Theme.phone ? reason : Qt.TabFocusReason) // the arrow keys go on from here
            }
        }
    }
}
