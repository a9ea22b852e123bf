# QUICK_MOC: what a target names as its AUTOMOC_EXECUTABLE. ccache doesn't keep moc's work, so it has to be cheap.
set(QUICK_MOC ${CMAKE_BINARY_DIR}/moc.sh)

function(write_quick_moc)
    get_filename_component(clone ${CMAKE_CURRENT_FUNCTION_LIST_DIR} DIRECTORY)
    get_target_property(moc Qt6::moc LOCATION)
    find_path(qt_headers QtQml/qqmlregistration.h HINTS ${Qt6Qml_INCLUDE_DIRS} REQUIRED)
    configure_file(${CMAKE_CURRENT_FUNCTION_LIST_DIR}/moc.sh.in ${QUICK_MOC} @ONLY)
endfunction()
write_quick_moc()
