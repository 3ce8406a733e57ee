pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GPopup {
    id: view
    required property CombatTaskStatsPopup viewModel

    component Line: Item {
        id: line
        required property Widget widget
        required property string icon

        width: parent.width
        // Rounded to whole pixels. Otherwise the line at the bottom is only partly redrawn when a text
        // changes.
        implicitHeight: Math.max(32, Math.ceil(text.height) + 10)

        GIcon { y: 5; name: line.icon; size: 20; color: Theme.muted }
        GText { id: text; x: 32; y: Math.floor((parent.height - height) / 2); width: parent.width - x; text: line.widget.text; wrapMode: Text.Wrap }
        GLine { y: parent.height - 1; width: parent.width; height: 1; color: Theme.disabledLine }
    }
    component Heading: GText { width: parent.width; font: Theme.smallBold; textColor: Theme.muted }

    popup: viewModel
    title: viewModel.titleText
    frameWidth: 760
    firstFocus: buttons.action
    footer: GActions {
        id: buttons
        back { widget: view.viewModel.reset; text: qsTr("reset_statistics") }
        action { widget: view.viewModel.toggleView }
    }

    Column {
        id: content
        spacing: 16

        Row {
            id: columns
            width: parent.width
            spacing: 24

            Column {
                width: (columns.width - columns.spacing) / 2

                Heading { text: qsTr("you") }
                Line { widget: view.viewModel.playerHitChance; icon: "rigour" }
                Line { widget: view.viewModel.playerMaxHit; icon: "strength" }
                Line { widget: view.viewModel.playerDps; icon: "stopwatch" }
                Line { widget: view.viewModel.dodgeChance; icon: "run" }
            }
            Column {
                width: (columns.width - columns.spacing) / 2

                Heading { text: qsTr("the_monster") }
                Line { widget: view.viewModel.enemyHitChance; icon: "rigour" }
                Line { widget: view.viewModel.enemyMaxHit; icon: "strength" }
                Line { widget: view.viewModel.enemyDps; icon: "stopwatch" }
            }
        }
        Column {
            width: parent.width

            Line { widget: view.viewModel.killsPerHour; icon: "rigour" }
            Line { widget: view.viewModel.expPerHour; icon: "progression" }
            Line { widget: view.viewModel.goldPerHour; icon: "two-coins" }
        }
    }
}
