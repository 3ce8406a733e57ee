import QtQuick
import Game.ui

/// A drop-down list. Its entries come from `widget`. Without a widget, set `entries` to a list of objects with the
/// properties text, icon, visible, interactable and lockedText.
GPressable {
    id: dropDown

    readonly property var source: widget // a DropDown, untyped because GPressable declares it as Widget
    property var entries: source?.entries ?? []
    property int selected: source?.selected ?? -1
    property bool open: source?.open ?? false

    readonly property var selectedEntry: entries[selected] ?? null

    text: widget && widget.text ? widget.text : selectedEntry ? selectedEntry.text : ""
    implicitWidth: 199
    implicitHeight: 44

    Accessible.role: Accessible.ComboBox
    // Escape closes the open list, not the popup that contains the drop-down.
    Keys.onShortcutOverride: event => event.accepted = open && event.key === Qt.Key_Escape
    Keys.onEscapePressed: event => {
        event.accepted = open
        close()
    }

    onVisibleChanged: if (open && !visible) close() // otherwise the list would stay open above the next page
    onClicked: {
        if (source)
            source.toggle()
        else
            open = !open
    }

    function close() {
        if (source)
            source.close()
        else
            open = false
    }

    function choose(index: int) {
        // Moves the focus from the list to the drop-down, which closes the list. Comes before the choice: if the choice
        // opens a popup, the focus returns to the drop-down when the popup closes.
        forceActiveFocus()
        if (source)
            source.choose(index)
        else
            selected = index
    }

    background: GBox {
        radius: Theme.radius
        color: !dropDown.enabled ? Theme.disabledFill : dropDown.showHovered ? Theme.hover : Theme.raised
        borderColor: dropDown.enabled ? Theme.inputBorder : Theme.disabledLine
        borderWidth: 1
    }
    GFocusRing { visible: dropDown.showFocus }

    GIcon {
        id: entryIcon
        x: 12
        anchors.verticalCenter: parent.verticalCenter
        visible: name !== ""
        name: dropDown.icon.name
        color: Theme.muted
    }
    GText {
        x: entryIcon.visible ? 42 : 14
        width: parent.width - x - 40
        anchors.verticalCenter: parent.verticalCenter
        text: dropDown.text
        color: dropDown.enabled ? Theme.text : Theme.disabledText
        readAloud: false
    }
    GIcon {
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        name: dropDown.open ? "chevron-up" : "chevron-down"
        color: dropDown.enabled ? Theme.muted : Theme.disabledText
    }

    Loader {
        readonly property bool showsList: dropDown.open && dropDown.visible
        onShowsListChanged: setSource(showsList ? "GDropDownList.qml" : "", { dropDown: dropDown })
    }
}
