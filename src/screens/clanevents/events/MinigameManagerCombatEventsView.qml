import QtQuick
import Game.clanevents
import Game.ui

Item {
    id: view
    required property MinigameManagerCombatEvents viewModel

    Connections {
        target: view.viewModel
        function onItemDropped() { itemDropAnimation.restart() }
    }

    GPanel {
        id: arena
        width: Theme.phone ? 280 : 400
        height: parent.height

        GText { x: 16; y: 10; width: parent.width - 32; text: view.viewModel.enemy.text; font: Theme.title; fontSizeMode: Text.HorizontalFit }
        GBar { id: health; x: 16; y: 46; width: parent.width - 32; widget: view.viewModel.health; kind: "health" }
        GIcon {
            id: enemy
            x: (parent.width - width) / 2 + walkMotion.x
            y: health.y + health.height + (arena.height - health.y - health.height - height) / 2
            widget: view.viewModel.enemy
            size: 180
            rotation: walkMotion.angle + dropEffect.angle
            transform: Scale { origin { x: enemy.width / 2; y: enemy.height } yScale: dropEffect.verticalScale }
        }
    }
    GPanel {
        anchors { left: arena.right; leftMargin: Theme.groupGap; right: parent.right }
        height: parent.height

        GList {
            anchors { fill: parent; margins: 12 }
            visible: count > 0
            model: view.viewModel.players
            Accessible.name: qsTr("participants")
        }
        GList {
            anchors { fill: parent; margins: 12 }
            visible: count > 0
            model: view.viewModel.lootPlayers
            Accessible.name: qsTr("participants")
        }
    }

    // The enemy walks back and forth. The animation has only 10 steps per second, because each step redraws
    // the window.
    QtObject {
        id: walkMotion
        property int frame: 0
        readonly property real seconds: frame / 10
        readonly property real x: -60 * Math.cos(Math.PI * seconds)
        readonly property real angle: 5 - 5 * Math.cos(4 * Math.PI * seconds)
    }
    Timer { running: view.viewModel.active; repeat: true; interval: 100; onTriggered: walkMotion.frame = (walkMotion.frame + 1) % 20 }

    // Animates the enemy when it drops an item.
    QtObject { id: dropEffect; property real verticalScale: 1; property real angle: 0 }
    ParallelAnimation {
        id: itemDropAnimation
        SequentialAnimation {
            NumberAnimation { target: dropEffect; property: "verticalScale"; to: 0.7; duration: 250; easing.type: Easing.OutQuad }
            NumberAnimation { target: dropEffect; property: "verticalScale"; to: 1.3; duration: 250; easing.type: Easing.OutQuad }
            NumberAnimation { target: dropEffect; property: "verticalScale"; to: 1; duration: 250; easing.type: Easing.InOutQuad }
        }
        NumberAnimation { target: dropEffect; property: "angle"; from: 0; to: -360; duration: 250; easing.type: Easing.OutQuad }
    }
}
