pragma ComponentBehavior: Bound
import QtQuick
import Game.raids
import Game.ui

/// The enemies on the right, one below the other, and the fortress at the bottom. The space on the left is
/// for the party's activities.
Item {
    id: view
    required property CitadelSiege viewModel

    readonly property int gap: Theme.phone ? 4 : 10
    readonly property int activitiesWidth: Theme.phone ? Math.min(440, width * 0.6) : 620

    component Forecast: Column {
        id: forecast
        property Widget forecastText
        property Widget bar
        width: parent?.width ?? 0
        spacing: Theme.phone ? 2 : 6

        GText { width: parent.width; widget: forecast.forecastText; font: Theme.note; textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        GBar { width: parent.width; widget: forecast.bar; kind: "attack" }
    }

    Column {
        id: enemyColumn
        x: view.activitiesWidth + 16
        width: parent.width - x
        spacing: view.gap

        Repeater {
            model: view.viewModel.enemies
            RowLayer { width: enemyColumn.width; height: Theme.phone ? 66 : 84 }
        }
        GPanel {
            width: parent.width
            height: forecasts.height + (Theme.phone ? 12 : 24)

            Column {
                id: forecasts
                x: 12
                y: Theme.phone ? 5 : 11
                width: parent.width - 24
                spacing: Theme.phone ? 4 : 12

                Forecast { forecastText: view.viewModel.incoming; bar: view.viewModel.enemyAttack }
                Forecast { forecastText: view.viewModel.kills; bar: view.viewModel.citadelAttack }
            }
        }
    }
    GPanel {
        y: parent.height - height
        width: parent.width
        height: 68

        Row {
            id: bars
            x: 16
            y: 9
            width: parent.width - 32
            spacing: 16

            Repeater {
                model: view.viewModel.fortress
                RowLayer { width: Math.floor((bars.width + bars.spacing) / 5) - bars.spacing }
            }
        }
    }
}
