import QtQuick
import Mahjong.Controls

// Draws a view with the skin that its class and style name choose. The skin gets the view as its `host`.
Loader {
    id: root
    property View view: null

    function load() {
        if (view && String(view.skin) !== "")
            setSource(view.skin, { host: view })
        else
            source = ""
    }
    onViewChanged: load()
    visible: view ? view.visible : false
    enabled: view ? view.enabled : false
    opacity: view ? view.opacity : 1

    Connections {
        target: root.view
        function onSkinChanged() { root.load() }
        // The view stays, so that a binding of it goes on.
        function onDisposed() { root.source = "" }
    }
}
