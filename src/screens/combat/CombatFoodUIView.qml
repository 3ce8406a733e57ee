pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GPanel {
    id: view
    required property CombatFoodUI viewModel

    readonly property int margin: Theme.phone ? 10 : 20
    readonly property bool narrow: width < 360 ///< the switches are placed one below the other
    readonly property int gap: narrow ? 2 : Theme.gap
    readonly property int slotSize: Math.min(64, Math.floor((width - 2 * margin + gap) / 8) - gap)

    implicitHeight: slider.y + slider.height + 4

    GText { id: heading; visible: !Theme.phone; x: 20; y: 10; text: qsTr("food"); font: Theme.panelTitle; Accessible.role: Accessible.Heading }

    Repeater {
        model: 8
        GSlot {
            required property int index
            x: view.margin + index * (view.slotSize + view.gap)
            y: queue.y
            width: view.slotSize
            height: view.slotSize
            visible: !view.viewModel.noFood.visible
            enabled: false
        }
    }
    Row {
        id: queue
        x: view.margin
        y: Theme.phone ? 8 : 48
        spacing: view.gap

        Repeater {
            model: view.viewModel.foods
            RowLayer { width: view.slotSize; height: view.slotSize }
        }
    }
    GText {
        x: view.margin
        y: queue.y
        width: parent.width - 2 * view.margin
        height: view.slotSize
        visible: view.viewModel.noFood.visible
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
        text: qsTr("no_food_carried")
        textColor: Theme.muted
    }

    GLine {
        visible: !Theme.phone
        x: 20
        y: queue.y + view.slotSize + 16
        width: parent.width - 40
        height: 1
    }
    Grid {
        id: eatingToggles
        readonly property real toggleWidth: (view.width - 2 * view.margin + spacing) / columns - spacing
        x: view.margin
        y: queue.y + view.slotSize + (Theme.phone ? 6 : 26)
        columns: view.narrow ? 1 : 2
        spacing: Theme.gap

        GToggle { width: eatingToggles.toggleWidth; widget: view.viewModel.autoEat; text: qsTr("auto_eat"); enabled: view.viewModel.autoEat.interactable && !lock.shown; opacity: enabled ? 1 : 0 }
        GToggle { width: eatingToggles.toggleWidth; widget: view.viewModel.pickyEater; text: qsTr("picky_eater") }
    }
    ViewLayer { id: lock; viewModel: view.viewModel.autoEatLock; x: eatingToggles.x; y: eatingToggles.y - 2; width: eatingToggles.toggleWidth; height: 48 }
    GText {
        id: threshold
        x: view.margin
        y: slider.y
        width: view.narrow ? 150 : 190
        height: 44
        verticalAlignment: Text.AlignVCenter
        visible: slider.visible
        text: view.viewModel.eatThreshold.text
        shrinkToFit: true
    }
    GSlider {
        id: slider
        x: threshold.x + threshold.width + Theme.gap
        y: eatingToggles.y + eatingToggles.height + (Theme.phone ? 2 : 10)
        width: parent.width - view.margin - (view.narrow ? 0 : 40) - x
        widget: view.viewModel.eatThreshold
        label: threshold.text
    }
}
