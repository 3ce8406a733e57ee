import QtQuick
import Game.combat
import Game.ui

Item {
    id: view
    required property CombatPage viewModel

    readonly property GroupLobby group: viewModel.group as GroupLobby
    readonly property bool isInGroup: group.group.visible
    readonly property int groupWidth: 0.3 * (width - 4 * 16)
    // On phones, the monster must be wide enough for the header above it.
    readonly property int enemyWidth: isInGroup ? groupWidth : Math.min((width - 3 * 16) / 2, Theme.phone ? 440 : 420)

    onVisibleChanged: focusFightButton()
    Component.onCompleted: focusFightButton()

    function focusFightButton() {
        if (visible)
            startFight.forceActiveFocus((Window.activeFocusItem as GPressable)?.visualFocus ? Qt.TabFocusReason : Qt.OtherFocusReason)
    }

    GHeaderPlace {
        id: headerPlace
        x: enemy.x
        y: 8
        width: enemy.width
    }
    // On phones, the monster is on the right, below the game's header in the top right corner.
    ViewLayer {
        id: enemy
        viewModel: view.viewModel.enemy
        x: Theme.phone ? parent.width - width - 16 : 16
        y: headerPlace.visible ? headerPlace.y + headerPlace.height + Theme.gap : 16
        width: view.enemyWidth
        height: parent.height - y - 16
    }
    Item {
        id: preparation
        x: Theme.phone ? 16 : view.enemyWidth + 32
        y: 16
        width: parent.width - view.enemyWidth - 48 - (view.isInGroup ? view.groupWidth + 16 : 0)
        height: parent.height - 32

        GText { visible: !Theme.phone; text: qsTr("combat_style"); font: Theme.panelTitle; Accessible.role: Accessible.Heading }
        ViewLayer {
            id: styles
            viewModel: view.viewModel.styles
            y: Theme.phone ? 0 : 36
            width: parent.width
            height: 56
        }
        ViewLayer {
            id: food
            viewModel: view.viewModel.food
            y: styles.y + styles.height + 16
            width: parent.width
            height: Theme.phone ? implicitHeight : 248
        }
        GButton {
            y: startFight.y
            width: 140
            height: 52
            widget: view.viewModel.leaveLobby
            text: qsTr("leave_lobby")
        }
        GButton {
            id: startFight
            x: 156
            y: Math.min(parent.height - height, food.y + food.height + 24)
            width: parent.width - x
            widget: view.viewModel.startFight
            kind: "main"
            icon.name: "crossed-swords"
            text: qsTr("fight")

            GMisclickGuard { appeared: view.viewModel.startFight.visible; pause: 400 }
        }
        GButton {
            x: startFight.x
            y: startFight.y
            width: startFight.width
            widget: view.group.ready
            height: startFight.height
            visible: view.isInGroup && widget.visible
            kind: widget.value ? "plain" : "main"
        }
        GButton {
            y: startFight.y + startFight.height + 12
            width: parent.width
            widget: view.group.createGroup
            icon.name: "three-friends"
            text: qsTr("create_group")
        }
    }
    ViewLayer {
        viewModel: view.group
        visible: view.isInGroup
        x: preparation.x + preparation.width + 16
        y: 16
        width: view.groupWidth
        height: parent.height - 32
    }
}
