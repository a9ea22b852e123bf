# Lints the skins of every room; `<room>_qmllint` lints those of one. Any warning fails.
add_custom_target(qmllint)

# room_qml(NAME [USES room...] [LINKS target...])
#
# Makes the room in this folder the QML module Mahjong.<Name>: its .qml files and its classes that say QML_ELEMENT.
function(room_qml name)
    cmake_parse_arguments(ROOM "" "" "USES;LINKS" ${ARGN})
    set(here ${CMAKE_CURRENT_SOURCE_DIR})
    string(SUBSTRING ${name} 0 1 first)
    string(TOUPPER ${first} first)
    string(SUBSTRING ${name} 1 -1 rest)
    set(module ${first}${rest})
    set(modules ${CMAKE_BINARY_DIR}/qml)

    file(GLOB_RECURSE skins CONFIGURE_DEPENDS RELATIVE ${here} ${here}/*.qml)
    set(copies)
    foreach(skin IN LISTS skins)
        get_filename_component(file ${skin} NAME)
        get_filename_component(type ${skin} NAME_WE)
        set_source_files_properties(${skin} PROPERTIES QT_RESOURCE_ALIAS ${file} QT_QML_SOURCE_TYPENAME ${type})
        file(STRINGS ${skin} singleton REGEX "^pragma Singleton")
        if(singleton)
            set_source_files_properties(${skin} PROPERTIES QT_QML_SINGLETON_TYPE TRUE)
        endif()
        list(APPEND copies ${modules}/Mahjong/${module}/${file})
    endforeach()

    set(dependencies QtQuick)
    if(Qt6::Quick3D IN_LIST ROOM_LINKS)
        list(APPEND dependencies QtQuick3D)
    endif()
    set(described)
    foreach(used IN LISTS ROOM_USES)
        get_target_property(uri ${used} QT_QML_MODULE_URI)
        if(uri)
            list(APPEND dependencies ${uri})
            list(APPEND described ${used}_qmltypes)
        endif()
    endforeach()

    # Players get bytecode, so that nothing is parsed at the start. No build translates skins to C++: that is slow
    # to compile, and it would ship other code than the tests have run.
    set(cache NO_CACHEGEN)
    if(COMPILE_SKINS)
        set(cache)
        set_target_properties(${name} PROPERTIES QT_QMLCACHEGEN_ARGUMENTS --only-bytecode)
    endif()
    target_link_libraries(${name} PUBLIC Qt6::Qml)
    set(CMAKE_AUTOMOC OFF) # for the little libraries that hold the resources
    qt_add_qml_module(${name}
        URI Mahjong.${module}
        VERSION 1.0
        RESOURCE_PREFIX /qml
        OUTPUT_DIRECTORY ${modules}/Mahjong/${module}
        NO_PLUGIN
        NO_GENERATE_PLUGIN_SOURCE
        NO_LINT
        ${cache}
        DEPENDENCIES ${dependencies}
        QML_FILES ${skins})

    # The bytecode of each skin stands behind the same large header, so that of a room is compiled together.
    get_target_property(bytecode ${name} SOURCES)
    list(FILTER bytecode INCLUDE REGEX "_qml\\.cpp$")
    if(bytecode)
        set_source_files_properties(${bytecode} PROPERTIES HEADER_FILE_ONLY ON)
        string(REPLACE "${CMAKE_CURRENT_BINARY_DIR}/" "../" bytecode "${bytecode}")
        add_batch(${name} 1000 skins 0 ${bytecode})
    endif()

    # The generated registration includes headers by their bare file names.
    file(GLOB_RECURSE folders ${here}/*.h)
    list(TRANSFORM folders REPLACE "/[^/]*$" "")
    list(REMOVE_DUPLICATES folders)
    set_source_files_properties(${CMAKE_CURRENT_BINARY_DIR}/${name}_qmltyperegistrations.cpp
        PROPERTIES INCLUDE_DIRECTORIES "${folders}")

    # Nothing calls the registration by name, so the linker would leave it in the library.
    set(registration qml_register_types_Mahjong_${module})
    string(LENGTH ${registration} length)
    target_link_options(${name} INTERFACE "LINKER:-u,$<$<PLATFORM_ID:Darwin,iOS>:_>_Z${length}${registration}v")

    # Linting needs the descriptions of this room and of those below it, and nothing compiled.
    add_custom_target(${name}_qmltypes DEPENDS ${copies})
    add_dependencies(${name}_qmltypes ${name}_qmltyperegistration ${described})
    if(skins)
        add_custom_target(${name}_qmllint
            COMMAND ${CMAKE_CURRENT_FUNCTION_LIST_DIR}/lint-skins.sh $<TARGET_FILE:Qt6::qmllint> ${modules}
                    ${CMAKE_CURRENT_BINARY_DIR}/linted ${skins}
            WORKING_DIRECTORY ${here}
            COMMENT "Linting the skins of ${name}"
            VERBATIM)
        add_dependencies(${name}_qmllint ${name}_qmltypes)
        add_dependencies(qmllint ${name}_qmllint)
    endif()
endfunction()
