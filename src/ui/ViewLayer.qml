import QtQuick
import Game.ui

/// Shows the view of a view model while the view model is active. The view is created when it is first shown. When a
/// list reuses the layer for another view model of the same class, the view is reused, too.
Loader {
    id: layer
    required property ViewModel viewModel
    property bool shown: viewModel?.active ?? false
    visible: shown
    z: viewModel?.stackingOrder ?? 0
    onShownChanged: updateView()
    onViewModelChanged: updateView()
    Component.onCompleted: updateView()
    Component.onDestruction: setSource("") // immediately, because the view model may be destroyed before the layer

    function updateView() {
        if (viewModel && String(source) === viewModel.view)
            setViewModel(item)
        else if (viewModel && shown)
            setSource(viewModel.view, { viewModel: viewModel })
        else
            setSource("")
    }
    function setViewModel(view) {
        if (view)
            view.viewModel = viewModel
    }
}
