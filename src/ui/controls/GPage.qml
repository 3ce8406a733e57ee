import QtQuick
import Game.ui

/// The view of a page inside the game's frame: the header, the tabs if there are any, and the page's content below
/// them.
Item {
    id: view

    required property ContentPage page
    property real emptyHeight: 0 ///< height of the empty space below the content, which is filled with a picture
    property alias header: header
    default property alias content: content.data

    GPageIllustration { page: view.page; availableHeight: view.emptyHeight }
    GPageHeader {
        id: header
        x: 8
        y: 8
        width: parent.width - 16
        page: view.page
    }
    ViewLayer {
        id: tabs
        visible: view.page.panels.tabCount > 0
        viewModel: view.page.panels
        anchors { top: header.bottom; left: parent.left; right: parent.right; topMargin: 4; leftMargin: 20; rightMargin: 20 }
        height: visible ? 41 : 0
    }
    Item {
        id: content
        anchors { fill: parent; topMargin: header.y + header.height + (tabs.visible ? 56 : 12); leftMargin: 12; rightMargin: 12; bottomMargin: 8 }
    }
}
