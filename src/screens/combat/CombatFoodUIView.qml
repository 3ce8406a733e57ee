pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GPanel {
    id: view
    required property CombatFoodUI screen

    readonly property bool low: height < 220
    readonly property int sides: low ? 10 : 20
    readonly property int slotSize: Math.min(64, Math.floor((width - 2 * sides + Theme.gap) / 8) - Theme.gap)

    GText { id: heading; visible: !view.low; x: 20; y: 10; text: qsTr("food"); font: Theme.panelTitle; Accessible.role: Accessible.Heading }

    Repeater {
        model: 8
        GSlot {
            required property int index
            x: view.sides + index * (view.slotSize + Theme.gap)
            y: queue.y
            width: view.slotSize
            height: view.slotSize
            visible: !view.screen.noFood.visible
            enabled: false
        }
    }
    Row {
        id: queue
        x: view.sides
        y: view.low ? 8 : 48
        spacing: Theme.gap

        Repeater {
            model: view.screen.foods
            RowLayer { width: view.slotSize; height: view.slotSize }
        }
    }
    GText {
        x: view.sides
        y: queue.y
        width: parent.width - 2 * view.sides
        height: view.slotSize
        visible: view.screen.noFood.visible
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        text: qsTr("no_food_carried")
        tone: Theme.muted
    }

    GLine {
        visible: !view.low
        x: 20
        y: queue.y + view.slotSize + 16
        width: parent.width - 40
        height: 1
    }
    Item {
        id: ways
        x: view.sides
        y: queue.y + view.slotSize + (view.low ? 4 : 24)
        width: parent.width - 2 * view.sides
        height: 48

        GToggle { y: 2; width: parent.width / 2 - 4; widget: view.screen.autoEat; text: qsTr("auto_eat") }
        ScreenLayer { screen: view.screen.autoEatLock; width: parent.width / 2 - 4; height: 48 }
        GToggle { x: parent.width / 2 + 4; y: 2; width: parent.width / 2 - 4; widget: view.screen.pickyEater; text: qsTr("picky_eater") }
    }
    GText {
        id: threshold
        x: view.sides
        y: slider.y
        width: 190
        height: 44
        verticalAlignment: Text.AlignVCenter
        visible: slider.visible
        text: view.screen.eatThreshold.text
        fitted: true
    }
    GSlider {
        id: slider
        x: threshold.x + threshold.width + Theme.gap
        y: ways.y + ways.height + (view.low ? 0 : 8)
        width: parent.width - view.sides - 40 - x
        widget: view.screen.eatThreshold
        label: threshold.text
    }
}
