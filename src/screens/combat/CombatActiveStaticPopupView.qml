import QtQuick
import Game.combat
import Game.ui

/// Stands in the header, where nothing else is; a phone has none, so there it lies on the page's picture.
Item {
    id: view
    required property CombatActiveStaticPopup screen

    readonly property bool phone: height < 500

    GPlank {
        id: banner
        x: view.phone ? 484 : Math.max(0, (view.width - 1280) / 2) + 400
        y: view.phone ? 22 : 5
        width: view.phone ? 230 : 300
        height: 46
        face: Theme.lit
        lip: Theme.litLip
        edge: Theme.lamp
        edgeWidth: 2
        radius: Theme.tileRadius
        shadow: "glow"
        Component.onCompleted: view.screen.banner.drawnBy(this)

        GBlocker { anchors.fill: parent }
        GIcon { x: 10; y: 5; name: view.screen.monster.icon; size: 34 }
        GText {
            x: 52
            y: 5
            width: back.x - x - 4
            text: view.screen.monster.text
            font: Theme.bold
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: Theme.smallestType
        }
        GText { x: 52; y: 23; width: back.x - x - 4; text: qsTr("fight_goes_on"); font: Theme.note; tone: Theme.litMuted }
        GButton {
            id: back
            anchors.right: leave.left
            height: 43
            widget: view.screen.returnToCombat
            kind: "icon"
            icon.name: "crossed-swords"
            text: qsTr("return_to_fight")
        }
        GButton {
            id: leave
            anchors { right: parent.right; rightMargin: 4 }
            height: 43
            widget: view.screen.exitCombat
            kind: "icon"
            icon.name: "exit-door"
            text: qsTr("leave_fight")
        }
    }
}
