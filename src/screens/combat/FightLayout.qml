pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

/// The layout of a fight: the players on the left, the monster on the right, and the combat skills in
/// between. The children of this item are the players' panels.
Item {
    id: view
    required property CombatFightPage page
    default property alias fighters: fighterArea.data

    readonly property int margin: Theme.phone ? 8 : 24
    readonly property int gap: Theme.phone ? 8 : 24
    readonly property int sidePanelWidth: Theme.phone ? Math.min(310, content.width * 0.32) : 400
    readonly property int bottomPanelHeight: Theme.phone ? 176 : 248
    readonly property int middleWidth: content.width - 2 * (margin + sidePanelWidth + gap)

    Keys.onEscapePressed: page.leaveView.click()
    Keys.onBackPressed: page.leaveView.click()
    onVisibleChanged: if (visible) forceActiveFocus()
    Component.onCompleted: {
        page.wholePage.setView(this)
        forceActiveFocus()
    }

    Item {
        id: content
        anchors.centerIn: parent
        width: Math.min(parent.width, Theme.phone ? parent.width : 1400)
        height: Math.min(parent.height, 720)

        Item {
            id: fighterArea
            x: view.margin
            y: view.margin
            width: view.sidePanelWidth
            height: content.height - 2 * view.margin - view.bottomPanelHeight - (Theme.phone ? 8 : 16)
        }
        Row {
            id: buttons
            x: fighterArea.x + fighterArea.width + view.gap
            y: view.margin
            spacing: Theme.gap

            // Buttons with several words become narrower and wrap their text if there is not enough space
            // above the combat skills.
            readonly property real fixedWidth: widthOf(leaveViewButton, false) + widthOf(quickExit, false) + widthOf(endRunButton, false)
            readonly property real shrinkableWidth: widthOf(leaveViewButton, true) + widthOf(quickExit, true) + widthOf(endRunButton, true)
            readonly property real shrinkFactor: Math.max(0, Math.min(1, (view.middleWidth - icons.width - fixedWidth) / shrinkableWidth))

            function widthOf(button: ActionButton, wrapping: bool): real {
                return button.visible && button.canWrap === wrapping ? button.implicitWidth + spacing : 0
            }

            component ActionButton: GButton {
                // Long Japanese texts wrap without spaces.
                readonly property bool canWrap: /\s|[\u3040-\u9fff]{4}/.test(text)
                width: canWrap ? Math.floor(implicitWidth * buttons.shrinkFactor) : implicitWidth
            }

            ActionButton { id: leaveViewButton; widget: view.page.leaveView; text: qsTr("step_away") }
            ActionButton { id: quickExit; widget: view.page.quickExit; text: qsTr("take_loot_and_leave"); visible: enabled }
            ActionButton { id: endRunButton; widget: view.page.endBossRun; text: qsTr("end_boss_run") }
            Row {
                id: icons

                GButton { widget: view.page.statistics; kind: "icon"; icon.name: "progression"; text: qsTr("fight_statistics") }
                ViewLayer { viewModel: view.page.chat }
            }
        }
        ViewLayer {
            viewModel: view.page.skillsAndProtections
            x: buttons.x
            y: Theme.phone ? buttons.y + 52 : fighterArea.y + fighterArea.height - height
            width: view.middleWidth
            height: Theme.phone ? fighterArea.height - 52 : 232
        }
        ViewLayer {
            viewModel: view.page.enemy
            x: content.width - view.margin - width
            y: view.margin
            width: view.sidePanelWidth
            height: fighterArea.height
        }

        ViewLayer {
            id: food
            viewModel: view.page.food
            x: view.margin
            y: content.height - view.margin - height
            width: (content.width - 2 * view.margin - 16) / 2
            height: view.bottomPanelHeight
        }
        ViewLayer {
            viewModel: view.page.loot
            x: food.x + food.width + 16
            y: food.y
            width: food.width
            height: view.bottomPanelHeight
        }
    }
}
