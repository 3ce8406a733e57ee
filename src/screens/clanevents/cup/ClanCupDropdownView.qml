import QtQuick
import Game.clanevents
import Game.ui

Column {
    id: view
    required property ClanCupDropdown screen
    readonly property bool highlighted: screen.dropdown.color === "positive"

    spacing: 4

    GText { widget: view.screen.typeName; font: view.highlighted ? Theme.noteBold : Theme.note; textColor: view.highlighted ? Theme.text : Theme.muted }
    GDropDown {
        width: view.width
        widget: view.screen.dropdown
        Accessible.name: Theme.accessibleName([view.screen.typeName.text, text])
    }
    Rectangle {
        width: view.width
        height: 3
        radius: 1
        color: view.highlighted ? Theme.positive : "transparent"
    }
}
