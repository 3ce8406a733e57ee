# module(<folder> <library>...)
#
# Makes a static library from src/<folder>, or from <folder> itself, that links to the given libraries. Its .qml
# files become the QML module Game.<folder>, and tests/<folder> becomes the program <library>_test. The library of
# "screens/lobby" is called "screens_lobby".
function(module folder)
    string(REPLACE "/" "_" name ${folder})
    set(path src/${folder})
    if(NOT EXISTS ${CMAKE_SOURCE_DIR}/${path})
        set(path ${folder})
    endif()
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${path}/*.h ${path}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
    add_library(${name} STATIC ${sources})
    set_target_properties(${name} PROPERTIES AUTOMOC ON)
    file(REMOVE ${CMAKE_BINARY_DIR}/${name}_autogen/timestamp) # Otherwise moc would not notice new headers.
    target_include_directories(${name} PUBLIC src .)
    target_link_libraries(${name} PUBLIC ${ARGN})
    if(TARGET engine AND NOT name STREQUAL "engine")
        target_precompile_headers(${name} REUSE_FROM engine)
    endif()

    # Each line of layers.txt names a folder and those that it may include. scripts/check-layers reads it.
    string(REGEX MATCH "^[a-z]+" layer ${name}) # All folders of screens/ are one layer.
    set(layers ${layer})
    foreach(library ${ARGN})
        get_property(below GLOBAL PROPERTY layers_${library})
        list(APPEND layers ${below})
    endforeach()
    list(REMOVE_DUPLICATES layers)
    set_property(GLOBAL PROPERTY layers_${layer} ${layers})
    list(JOIN layers " " layers)
    file(APPEND ${CMAKE_BINARY_DIR}/layers.txt "${path} ${layers}\n")

    add_views(${name} ${path})
    add_module_tests(${name} ${folder})
endfunction()

function(add_views name path)
    file(GLOB_RECURSE views CONFIGURE_DEPENDS ${path}/*.qml)
    if(NOT views)
        return()
    endif()
    # Qt 6.4 would start a process for each view to copy it to this folder, whenever CMake runs. Links avoid that.
    get_filename_component(uri ${path} NAME)
    set(folder ${QT_QML_OUTPUT_DIRECTORY}/Game/${uri})
    file(MAKE_DIRECTORY ${folder})
    foreach(view ${views})
        get_filename_component(file ${view} NAME)
        file(CREATE_LINK ${view} ${folder}/${file} SYMBOLIC)
        set_source_files_properties(${folder}/${file} PROPERTIES QT_RESOURCE_ALIAS ${file})
        string(REGEX REPLACE "qml$" "h" header ${view})
        if(EXISTS ${header}) # The QML name belongs to the C++ class.
            set_source_files_properties(${folder}/${file} PROPERTIES QT_QML_SKIP_QMLDIR_ENTRY TRUE)
        endif()
    endforeach()
    list(TRANSFORM views REPLACE ".*/" "${folder}/")

    # Qt's generated code includes each header by its file name alone.
    get_target_property(folders ${name} SOURCES)
    list(TRANSFORM folders REPLACE "/[^/]*$" "")
    target_include_directories(${name} PRIVATE ${folders})
    set(imports QtQuick Game.ui)
    list(REMOVE_ITEM imports Game.${uri})
    qt_add_qml_module(${name} URI Game.${uri} VERSION 1.0 QML_FILES ${views} NO_PLUGIN
        RESOURCE_PREFIX / IMPORT_PATH ${QT_QML_OUTPUT_DIRECTORY} DEPENDENCIES ${imports})
endfunction()

function(add_module_tests name folder)
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS tests/${folder}/*.cpp)
    if(NOT sources)
        return()
    endif()
    add_executable(${name}_test ${sources})
    set_target_properties(${name}_test PROPERTIES AUTOMOC ON UNITY_BUILD OFF)
    target_compile_options(${name}_test PRIVATE -O0)
    target_link_libraries(${name}_test PRIVATE ${name})
    if(TARGET game_test_main)
        target_link_libraries(${name}_test PRIVATE game_test_main)
        target_precompile_headers(${name}_test REUSE_FROM game_test_main)
    else()
        target_link_libraries(${name}_test PRIVATE GTest::gtest_main)
    endif()
    if(TARGET pictures)
        target_link_libraries(${name}_test PRIVATE pictures server)
    endif()
    if(folder MATCHES "^screens/")
        target_link_libraries(${name}_test PRIVATE screens)
    endif()
    list(LENGTH sources count)
    math(EXPR shards "${count} / 10 + 1")
    add_sharded_test(${name} ${shards})
endfunction()

# Lets CTest run the program <name>_test in parallel processes, each with a part of its tests. "timeout" ends a test
# that hangs, because CTest would also end scripts/quietly, which prints the name and the output of that test.
function(add_sharded_test name shards)
    math(EXPR last "${shards} - 1")
    foreach(index RANGE ${last})
        add_test(NAME ${name}-${index}
            COMMAND ${CMAKE_SOURCE_DIR}/scripts/quietly timeout 1200 $<TARGET_FILE:${name}_test>)
        set_tests_properties(${name}-${index} PROPERTIES LABELS ${name}
            ENVIRONMENT "GTEST_TOTAL_SHARDS=${shards};GTEST_SHARD_INDEX=${index}")
    endforeach()
endfunction()
