pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Layouts
import Game.combat
import Game.ui

/// The panel is aligned to the bottom and only as high as its contents.
Item {
    id: view
    required property SkillsAndProtectionsPanel viewModel

    readonly property int margin: Theme.phone ? 10 : 20
    readonly property int columns: 2 // a third column would truncate the skill names in some languages
    readonly property int skillHeight: 55
    readonly property int skillRows: Math.ceil(entries.count / columns)

    GPanel {
        anchors.bottom: parent.bottom
        width: parent.width
        height: view.viewModel.protectionsHeader.visible ? parent.height
            : Math.min(parent.height, 2 * view.margin + view.skillRows * (view.skillHeight + Theme.gap))
    }

    Item {
        id: skillsHeader
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: view.margin }
        height: grid.height
        visible: scale > 0
        Component.onCompleted: view.viewModel.skillsHeader.setView(this)

        Grid {
            id: grid
            columns: view.columns
            spacing: Theme.gap

            Repeater {
                id: entries
                model: view.viewModel.skills
                RowLayer {
                    width: Math.floor((skillsHeader.width + grid.spacing) / view.columns) - grid.spacing
                    height: view.skillHeight
                }
            }
        }
    }

    Item {
        id: protectionsHeader
        anchors { fill: parent; margins: view.margin }
        visible: view.viewModel.protectionsHeader.visible && scale > 0
        Component.onCompleted: view.viewModel.protectionsHeader.setView(this)

        // Shows the result of the last hit beside the next attack, or below it if the space is too narrow.
        Flow {
            width: parent.width
            spacing: 4

            Row {
                spacing: 14
                rightPadding: 10

                Rectangle {
                    width: Theme.phone ? 40 : 52
                    height: width
                    radius: width / 2
                    color: Qt.darker(Theme.health, 2.4)
                    border { width: 2; color: Theme.danger }
                    Component.onCompleted: view.viewModel.nextAttack.setView(this)

                    GIcon { anchors.centerIn: parent; name: view.viewModel.nextAttack.icon; size: parent.width * 0.58; color: "white" }
                }
                Column {
                    anchors.verticalCenter: parent.verticalCenter

                    GText { text: qsTr("next_attack"); textColor: Theme.muted }
                    GText { text: view.viewModel.nextAttack.text; font: Theme.largeBold }
                }
            }
            GText {
                id: hitResult
                width: Math.min(Math.ceil(implicitWidth), parent.width)
                height: Theme.phone ? 36 : y > 0 ? 40 : 52 // in the second row it covers the caption
                verticalAlignment: Text.AlignVCenter
                widget: view.viewModel.damageMitigated
                font: Theme.bold
                shrinkToFit: true
            }
        }
        RowLayout {
            anchors.bottom: parent.bottom
            width: parent.width
            spacing: 10

            GRepeater {
                model: view.viewModel.protections
                RowLayer { Layout.fillWidth: true; Layout.preferredHeight: 98 } // wider for longer texts
            }
        }
        GText {
            // This caption is hidden while the result of the last hit covers it.
            visible: !Theme.phone && (hitResult.y === 0 || hitResult.opacity === 0)
            y: 68
            text: qsTr("protect_yourself_against")
            font: Theme.smallBold
            textColor: Theme.muted
        }
    }
}
