pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

/// Stands at the foot of its place; the skills take no more of it than they need.
Item {
    id: view
    required property CombatHeaders screen

    readonly property bool low: height < 200
    readonly property int sides: low ? 10 : 20
    readonly property int columns: 2 // three would cut the skills' names in long languages
    readonly property int skillHeight: 55
    readonly property int skillRows: Math.ceil(entries.count / columns)

    GPanel {
        anchors.bottom: parent.bottom
        width: parent.width
        height: view.screen.protectionsHeader.visible ? parent.height
            : Math.min(parent.height, 2 * view.sides + view.skillRows * (view.skillHeight + Theme.gap))
    }

    Item {
        id: skillsHeader
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: view.sides }
        height: grid.height
        visible: scale > 0
        Component.onCompleted: view.screen.skillsHeader.drawnBy(this)

        Grid {
            id: grid
            columns: view.columns
            spacing: Theme.gap

            Repeater {
                id: entries
                model: view.screen.skills
                RowLayer {
                    width: Math.floor((skillsHeader.width + grid.spacing) / view.columns) - grid.spacing
                    height: view.skillHeight
                }
            }
        }
    }

    Item {
        id: protectionsHeader
        anchors { fill: parent; margins: view.sides }
        visible: view.screen.protectionsHeader.visible && scale > 0
        Component.onCompleted: view.screen.protectionsHeader.drawnBy(this)

        Rectangle {
            id: next
            width: view.low ? 40 : 52
            height: width
            radius: width / 2
            color: Qt.darker(Theme.health, 2.4)
            border { width: 2; color: Theme.danger }
            Component.onCompleted: view.screen.nextAttack.drawnBy(this)

            GIcon { anchors.centerIn: parent; name: view.screen.nextAttack.icon; size: parent.width * 0.58; color: "white" }
        }
        GText { anchors { left: next.right; leftMargin: 14 } y: view.low ? 0 : 5; text: qsTr("next_attack"); tone: Theme.muted }
        GText { anchors { left: next.right; leftMargin: 14 } y: view.low ? 18 : 25; text: view.screen.nextAttack.text; font: Theme.strong }
        GText {
            anchors { right: parent.right; verticalCenter: next.verticalCenter }
            width: parent.width - next.width - 130
            horizontalAlignment: Text.AlignRight
            widget: view.screen.damageMitigated
            font: Theme.bold
            fitted: true
        }
        GText {
            visible: !view.low
            y: 68
            text: qsTr("protect_yourself_against")
            font: Theme.smallBold
            tone: Theme.muted
        }
        Row {
            y: parent.height - height
            spacing: 10

            Repeater {
                model: view.screen.protections
                RowLayer { width: (protectionsHeader.width - 20) / 3; height: Math.min(98, protectionsHeader.height - next.height - Theme.gap) }
            }
        }
    }
}
