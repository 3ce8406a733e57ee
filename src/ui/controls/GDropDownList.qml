pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

/// The open list of a drop-down. It opens below the drop-down, or above it if there is more space.
GOverlay {
    id: overlay

    required property GDropDown dropDown
    owner: dropDown

    MouseArea {
        anchors.fill: parent
        onPressed: overlay.dropDown.forceActiveFocus(Qt.MouseFocusReason)
    }
    GSurface {
        readonly property real neededHeight: list.contentHeight + 6
        readonly property real spaceBelow: overlay.height - overlay.ownerPosition.y - overlay.dropDown.height - 14
        readonly property bool opensAbove: neededHeight > spaceBelow && overlay.ownerPosition.y > spaceBelow
        x: overlay.ownerPosition.x
        y: opensAbove ? overlay.ownerPosition.y - height - 6 : overlay.ownerPosition.y + overlay.dropDown.height + 6
        width: overlay.dropDown.width
        height: Math.min(neededHeight, opensAbove ? overlay.ownerPosition.y - 14 : spaceBelow)
        topColor: Theme.navigation
        bottomColor: Theme.navigation
        borderColor: Theme.inputBorder
        borderWidth: 1
        undersideHeight: 0
        gloss: false
        shadow: "float"

        MouseArea { anchors.fill: parent } // a click on a locked entry does not close the list
        GList {
            id: list
            anchors { fill: parent; margins: 3 }
            model: overlay.dropDown.entries
            currentIndex: overlay.dropDown.selected
            delegate: GDropDownEntry {
                width: list.width
                isSelected: index === overlay.dropDown.selected
                onClicked: overlay.dropDown.choose(index)
            }
            Keys.onShortcutOverride: event => event.accepted = event.key === Qt.Key_Escape
            Keys.onEscapePressed: overlay.dropDown.forceActiveFocus(Qt.TabFocusReason)
            onActiveFocusChanged: if (!activeFocus) overlay.dropDown.close()
            // Shows a focus ring around the current entry as soon as the player uses the keyboard, even if a click
            // opened the list.
            onCurrentItemChanged: if (activeFocus && currentItem) (currentItem as GDropDownEntry).focusReason = Qt.TabFocusReason
            Component.onCompleted: {
                overlay.updatePosition() // the height of the list depends on it
                if (currentIndex < 0) // without a current entry, the keyboard could not enter the list
                    currentIndex = overlay.dropDown.entries.findIndex(entry => entry.interactable ?? true)
                // Scrolls from the beginning just as far as needed, so that the entries before the selected one are
                // visible, too.
                positionViewAtBeginning()
                positionViewAtIndex(currentIndex, ListView.Contain)
                const reason = overlay.dropDown.visualFocus ? Qt.TabFocusReason : Qt.OtherFocusReason
                const itemToFocus = currentItem ? currentItem : list
                // Focuses the drop-down first, and then the selected entry in its open list. So the popup that contains
                // the drop-down remembers the drop-down as its last focused control, and focuses it again after the
                // list closes.
                overlay.dropDown.forceActiveFocus(reason)
                itemToFocus.forceActiveFocus(Theme.phone ? reason : Qt.TabFocusReason)
            }
        }
    }
}
