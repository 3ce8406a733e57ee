pragma ComponentBehavior: Bound
import QtQuick
import Game.skilling
import Game.ui

GPopup {
    id: view
    required property MissingIngredientsPopup viewModel

    popup: viewModel
    frameWidth: 372
    caption: qsTr("missing_ingredients")

    Column {
        id: list
        spacing: Theme.gap

        GText { width: list.width; text: qsTr("missing_ingredients_description"); textColor: Theme.secondaryText; wrapMode: Text.Wrap }
        Column {
            width: list.width

            Repeater {
                model: view.viewModel.items
                RowLayer { width: list.width }
            }
        }
    }
}
