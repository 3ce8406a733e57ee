# What a folder of the project becomes: a library, a module of views, tests, benchmarks and fuzzers.

set(CMAKE_AUTOMOC ON)
# Keeps the standard library and the compiler's own headers from moc, which would take seconds to read them
# for each header, and stumble over them.
set(CMAKE_CXX_IMPLICIT_INCLUDE_DIRECTORIES /usr/include)
set(CMAKE_AUTOGEN_ORIGIN_DEPENDS OFF)
set(CMAKE_OPTIMIZE_DEPENDENCIES ON)
list(APPEND CMAKE_AUTOMOC_MACRO_NAMES SCREEN)
set(QT_QML_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/qml)

add_custom_target(benchmarks)
add_custom_target(fuzzers)

# The names of the folders in a folder. A new one is found by itself.
function(subfolders result folder)
    file(GLOB_RECURSE files RELATIVE ${CMAKE_SOURCE_DIR}/${folder} CONFIGURE_DEPENDS ${folder}/*.h)
    list(FILTER files INCLUDE REGEX /)
    list(TRANSFORM files REPLACE "/.*" "")
    list(REMOVE_DUPLICATES files)
    set(${result} ${files} PARENT_SCOPE)
endfunction()

# Each benchmarks/<folder>/Name.cpp is a program bench_<folder>_Name, made by the target "benchmarks".
function(module_benchmarks name path)
    file(GLOB benchmarks CONFIGURE_DEPENDS benchmarks/${path}/*.cpp)
    foreach(source ${benchmarks})
        get_filename_component(file ${source} NAME_WE)
        set(program bench_${name}_${file})
        add_executable(${program} EXCLUDE_FROM_ALL ${source})
        target_link_libraries(${program} PRIVATE ${name} benchmark::benchmark)
        if(TARGET app)
            get_property(plugins GLOBAL PROPERTY plugins)
            target_link_libraries(${program} PRIVATE server ${plugins})
        endif()
        add_dependencies(benchmarks ${program})
    endforeach()
endfunction()

# Each fuzz/<folder>/Name.cpp is a program fuzz_<folder>_Name, made by "fuzzers" and run by ctest for half
# a minute.
function(module_fuzzers name path)
    file(GLOB fuzzers CONFIGURE_DEPENDS fuzz/${path}/*.cpp)
    foreach(source ${fuzzers})
        get_filename_component(file ${source} NAME_WE)
        set(program fuzz_${name}_${file})
        add_executable(${program} EXCLUDE_FROM_ALL ${source})
        target_link_libraries(${program} PRIVATE ${name})
        target_link_options(${program} PRIVATE -fsanitize=fuzzer)
        add_dependencies(fuzzers ${program})
        add_test(NAME ${program} COMMAND ${program} -max_total_time=30 -timeout=10)
    endforeach()
endfunction()

# All views below the root are one flat module, so their file names must differ.
function(module_views name root)
    file(GLOB_RECURSE views RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS ${root}/*.qml)
    if(NOT views)
        return()
    endif()
    foreach(view ${views})
        get_filename_component(file ${view} NAME)
        set_source_files_properties(${view} PROPERTIES QT_RESOURCE_ALIAS ${file})
    endforeach()
    set(imports QtQuick)
    if(NOT name STREQUAL "ui")
        list(APPEND imports Game.ui)
    endif()
    target_link_libraries(${name} PUBLIC Qt6::Quick)

    # Qt's registration of the types includes each as <Name.h>.
    get_target_property(folders ${name} SOURCES)
    list(TRANSFORM folders REPLACE "/[^/]*$" "")
    list(REMOVE_DUPLICATES folders)
    target_include_directories(${name} PRIVATE ${folders})

    get_filename_component(folder ${root} NAME)
    qt_add_qml_module(${name} URI Game.${folder} VERSION 1.0 QML_FILES ${views}
        IMPORT_PATH ${QT_QML_OUTPUT_DIRECTORY} DEPENDENCIES ${imports})
    set_property(GLOBAL APPEND PROPERTY plugins ${name}plugin)

    # A compiled view is nearly all headers, so those of a module are compiled as one file.
    get_target_property(compiled ${name} SOURCES)
    list(FILTER compiled INCLUDE REGEX "_qml\\.cpp$")
    set_source_files_properties(${compiled} PROPERTIES HEADER_FILE_ONLY ON)
    list(TRANSFORM compiled REPLACE "^.*/(\\.rcc/qmlcache/.*)$" "#include \"../\\1\"\n" OUTPUT_VARIABLE lines)
    list(JOIN lines "" lines)
    set(all ${CMAKE_BINARY_DIR}/views/${name}.cpp)
    file(CONFIGURE OUTPUT ${all} CONTENT "${lines}")
    set_source_files_properties(${all} PROPERTIES SKIP_AUTOGEN ON OBJECT_DEPENDS "${compiled}")
    target_sources(${name} PRIVATE ${all})
endfunction()

function(module_tests name path)
    file(GLOB_RECURSE tests CONFIGURE_DEPENDS tests/${path}/*.cpp)
    if(NOT tests)
        return()
    endif()
    add_executable(${name}_test ${tests})
    target_link_libraries(${name}_test PRIVATE ${name})
    if(path MATCHES "^screens/")
        target_link_libraries(${name}_test PRIVATE screens)
    endif()
    if(TARGET ui)
        get_property(plugins GLOBAL PROPERTY plugins)
        target_link_libraries(${name}_test PRIVATE pictures ${plugins})
        target_link_libraries(${name}_test PRIVATE server) # for its game data and its players
    endif()
    if(TARGET game_test_main)
        target_link_libraries(${name}_test PRIVATE game_test_main)
        use_precompiled(${name}_test tests)
    else()
        target_link_libraries(${name}_test PRIVATE GTest::gtest_main)
        target_compile_options(${name}_test PRIVATE -O0)
    endif()
    gtest_discover_tests(${name}_test DISCOVERY_MODE PRE_TEST PROPERTIES TIMEOUT 300 LABELS ${name})
endfunction()

# Notes which folders a folder may include: itself, those that it uses, and whatever they may.
function(module_layer name root uses)
    string(REGEX MATCH "^[a-z]+" layer ${name}) # all of screens/ are one
    set(allowed ${layer})
    foreach(used ${uses})
        get_property(below GLOBAL PROPERTY allowed_in_${used})
        list(APPEND allowed ${below})
    endforeach()
    list(REMOVE_DUPLICATES allowed)
    set_property(GLOBAL PROPERTY allowed_in_${layer} ${allowed})
    list(JOIN allowed " " allowed)
    set_property(GLOBAL APPEND_STRING PROPERTY layers "${root} ${allowed}\n")
endfunction()

# For scripts/check-layers. All folders share one include root, so the compiler would not object.
function(write_layers)
    get_property(layers GLOBAL PROPERTY layers)
    file(WRITE ${CMAKE_BINARY_DIR}/layers.txt "${layers}")
endfunction()

# module(folder USES …): one folder of src/ with all below it as a library, its views (*.qml) as the QML
# module Game.<folder>, and its tests from the same folder of tests/. IN names another root than src.
function(module path)
    cmake_parse_arguments(ARG "" "IN" "USES" ${ARGN})
    string(REPLACE "/" "_" name ${path})
    set(root src/${path})
    if(ARG_IN)
        set(root ${ARG_IN})
    endif()
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${root}/*.h ${root}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")

    add_library(${name} STATIC ${sources})
    # Without this list moc would not hear of a new header until something else changes.
    set(list ${CMAKE_CURRENT_BINARY_DIR}/sources/${name})
    file(CONFIGURE OUTPUT ${list} CONTENT "${sources}")
    set_property(TARGET ${name} PROPERTY AUTOGEN_TARGET_DEPENDS ${list})
    target_include_directories(${name} PUBLIC src .)
    target_link_libraries(${name} PUBLIC ${ARG_USES})
    if(TARGET engine)
        use_precompiled(${name} game)
    endif()

    module_layer(${name} ${root} "${ARG_USES}")
    module_views(${name} ${root})
    module_tests(${name} ${path})
    module_benchmarks(${name} ${path})
    if(FUZZ)
        module_fuzzers(${name} ${path})
    endif()
endfunction()
