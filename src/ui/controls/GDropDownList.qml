pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

/// The open list of a drop-down. It opens below the drop-down, or above it if there is more space.
GOverlay {
    id: overlay

    required property GDropDown choice
    owner: choice

    MouseArea {
        anchors.fill: parent
        onPressed: overlay.choice.forceActiveFocus(Qt.MouseFocusReason)
    }
    GPlank {
        readonly property real neededHeight: list.contentHeight + 6
        readonly property real spaceBelow: overlay.height - overlay.place.y - overlay.choice.height - 14
        readonly property bool opensAbove: neededHeight > spaceBelow && overlay.place.y > spaceBelow
        x: overlay.place.x
        y: opensAbove ? overlay.place.y - height - 6 : overlay.place.y + overlay.choice.height + 6
        width: overlay.choice.width
        height: Math.min(neededHeight, opensAbove ? overlay.place.y - 14 : spaceBelow)
        upper: Theme.nav
        lower: Theme.nav
        edge: Theme.control
        edgeWidth: 1
        depth: 0
        gloss: false
        shadow: "float"

        MouseArea { anchors.fill: parent } // a click on a locked entry does not close the list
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
            // The list gets the focus only for keyboard input. Its entry then shows a focus ring, even if a click
            // opened the list.
            onCurrentItemChanged: if (activeFocus && currentItem) (currentItem as GDropDownEntry).focusReason = Qt.TabFocusReason
            Component.onCompleted: {
                if (currentIndex < 0) // without a current entry, the keyboard could not enter the list
                    currentIndex = overlay.choice.entries.findIndex(entry => entry.interactable ?? true)
                // Scrolls from the beginning just as far as needed, so that the entries before the selected one are
                // visible, too.
                positionViewAtBeginning()
                positionViewAtIndex(currentIndex, ListView.Contain)
                const reason = overlay.choice.visualFocus ? Qt.TabFocusReason : Qt.OtherFocusReason
                const first = currentItem ? currentItem : list
                // Focuses the drop-down before the entry. Otherwise, a popup would return the focus to one of its text
                // fields.
                overlay.choice.forceActiveFocus(reason)
                first.forceActiveFocus(Theme.phone ? reason : Qt.TabFocusReason)
            }
        }
    }
}
