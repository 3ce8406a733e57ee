import QtQuick
import Game.market
import Game.ui

/// The search field. Its list opens below it, on top of other content.
FocusScope {
    id: view
    required property ItemSuggestionPanel viewModel

    property string hint ///< Placeholder text of the search field.

    onActiveFocusChanged: viewModel.setInUse(activeFocus)
    Keys.onDownPressed: moveFocus(true)
    Keys.onUpPressed: moveFocus(false)

    /// Moves the focus from the field into the list, and through the list.
    function moveFocus(forward: bool) {
        const next = Window.activeFocusItem.nextItemInFocusChain(forward)
        let ancestor = next
        while (ancestor && ancestor !== view)
            ancestor = ancestor.parent
        if (ancestor)
            next.forceActiveFocus(Qt.TabFocusReason)
    }

    GField {
        id: query
        width: parent.width
        focus: true
        widget: view.viewModel.query
        placeholderText: view.hint || qsTr("search_items")
        icon: "search"
        onPressed: view.viewModel.setInUse(true) // Opens the list even if the field already had the focus.
    }
    GPanel {
        y: query.height + 4
        width: parent.width
        height: Math.min(parent.height - y, view.viewModel.info.visible ? info.height + 24 : list.contentHeight + 8)
        visible: view.viewModel.list.visible
        fillColor: Theme.raised
        radius: Theme.radius
        shadow: "float"

        GBlocker { anchors.fill: parent }
        GText {
            id: info
            x: 14
            y: 12
            width: parent.width - 28
            widget: view.viewModel.info
            textColor: Theme.muted
            wrapMode: Text.Wrap
        }
        GList { id: list; anchors { fill: parent; margins: 4 } visible: !view.viewModel.info.visible; model: view.viewModel.entries; keyNavigationEnabled: false }
    }
}
