pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

UITaskView {
    id: view

    readonly property UITaskWithCosts recipe: viewModel as UITaskWithCosts

    amount: recipe.amount.text
    tint: recipe.affordability.color ? Theme.color(recipe.affordability.color) : "transparent"

    GText { width: parent.width; text: qsTr("costs"); font: Theme.noteBold; color: view.mutedColor }
    Repeater {
        model: view.recipe.costs

        CostRowView {
            required property CostRow row
            viewModel: row
            width: view.width - 24
        }
    }
}
