# room(NAME [QML] [USES room...] [LINKS target...])
#
# Declares the folder it is called from as a room: a static library of every .h and .cpp below it. Only the
# rooms named under USES can be included: each room's headers are reached through a folder of links of its
# own, so a forbidden include does not build. A room with QML files is the module Mahjong.<Name>; one that only
# has types for the skins of others says QML.
function(room name)
    cmake_parse_arguments(ROOM "QML" "" "USES;LINKS" ${ARGN})
    set(here ${CMAKE_CURRENT_SOURCE_DIR})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${here}/*.cpp ${here}/*.h)
    file(GLOB_RECURSE skins CONFIGURE_DEPENDS RELATIVE ${here} ${here}/*.qml)

    set(view ${CMAKE_BINARY_DIR}/rooms/${name})
    file(MAKE_DIRECTORY ${view})
    file(CREATE_LINK ${here} ${view}/${name} SYMBOLIC)

    add_library(${name} STATIC ${sources})
    target_include_directories(${name} PUBLIC ${view})
    target_link_libraries(${name} PUBLIC ${ROOM_USES} Qt6::Core ${ROOM_LINKS})
    # In a build directory that exists already, moc misses new headers unless its time stamp is gone.
    set(stamp ${CMAKE_CURRENT_BINARY_DIR}/${name}_autogen/timestamp)
    file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/sources.txt CONTENT "${sources}")
    if(${CMAKE_CURRENT_BINARY_DIR}/sources.txt IS_NEWER_THAN ${stamp})
        file(REMOVE ${stamp})
    endif()
    set_target_properties(${name} PROPERTIES AUTOMOC_EXECUTABLE ${QUICK_MOC})
    compile_in_batches(${name} 10)
    if(controls IN_LIST ROOM_USES OR Qt6::Quick IN_LIST ROOM_LINKS)
        target_precompile_headers(${name} REUSE_FROM quick_headers)
    else()
        target_precompile_headers(${name} REUSE_FROM core_headers)
    endif()

    if(skins OR ROOM_QML)
        room_qml(${name} USES ${ROOM_USES} LINKS ${ROOM_LINKS})
    endif()
endfunction()

# room_tests(NAME [LINKS target...]): one test program from tests/<NAME>, registered with ctest as NAME.
function(room_tests name)
    cmake_parse_arguments(TESTS "" "" "LINKS" ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${name}/*.cpp ${CMAKE_SOURCE_DIR}/tests/${name}/*.h)
    if(NOT sources)
        return()
    endif()
    add_executable(${name}_tests ${sources})
    compile_in_batches(${name}_tests 4)
    target_precompile_headers(${name}_tests REUSE_FROM test_headers)
    set_target_properties(${name}_tests PROPERTIES AUTOMOC_EXECUTABLE ${QUICK_MOC})
    target_link_libraries(${name}_tests PRIVATE ${name} testing ${TESTS_LINKS})
    target_include_directories(${name}_tests PRIVATE ${CMAKE_SOURCE_DIR}/tests)
    run_in_shards(${name} ${sources})
endfunction()

# run_in_shards(NAME SOURCES...): registers NAME_tests with ctest as NAME/1, NAME/2, ..., each with a share of
# the tests, so that a large program uses several cores.
function(run_in_shards name)
    list(FILTER ARGN INCLUDE REGEX "\\.cpp$")
    list(LENGTH ARGN files)
    math(EXPR shards "(${files} + 2) / 3")
    set(environment QT_QPA_PLATFORM=offscreen QT_QUICK_BACKEND=software MAHJONG_DATA=${DATA_DIR})
    foreach(shard RANGE 1 ${shards})
        math(EXPR index "${shard} - 1")
        add_test(NAME ${name}/${shard} COMMAND ${name}_tests --gtest_shuffle)
        set_tests_properties(${name}/${shard} PROPERTIES TIMEOUT 300
            ENVIRONMENT "${environment};GTEST_TOTAL_SHARDS=${shards};GTEST_SHARD_INDEX=${index}")
    endforeach()
endfunction()

# soak_tests(NAME FILTER SHARDS): the tests of NAME_tests that match FILTER run again under ./test --soak, spread
# over SHARDS processes, with MAHJONG_SOAK set to the number of deals that they are to play.
function(soak_tests name filter shards)
    set(environment QT_QPA_PLATFORM=offscreen QT_QUICK_BACKEND=software MAHJONG_DATA=${DATA_DIR})
    foreach(shard RANGE 1 ${shards})
        math(EXPR index "${shard} - 1")
        add_test(NAME soak/${name}/${shard} COMMAND ${name}_tests --gtest_filter=${filter} CONFIGURATIONS Soak)
        set_tests_properties(soak/${name}/${shard} PROPERTIES TIMEOUT 3600
            ENVIRONMENT "${environment};GTEST_TOTAL_SHARDS=${shards};GTEST_SHARD_INDEX=${index}")
    endforeach()
endfunction()
