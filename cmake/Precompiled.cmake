# Precompiled headers that all checkouts share. CMake's own hold the checkout's path, which would keep
# everything compiled with them out of another checkout's compiler cache. These lie outside, each under a
# name that stands for its text, its flags, the compiler and the system headers that it reads.
set(SHARED_CACHE ${CMAKE_BINARY_DIR}/cache CACHE PATH "Where checkouts keep what they share")

# precompile(name HEADERS … OPTIONS …)
function(precompile name)
    cmake_parse_arguments(ARG "" "" "HEADERS;OPTIONS" ${ARGN})
    string(TOUPPER ${CMAKE_BUILD_TYPE} type)
    separate_arguments(flags NATIVE_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
    get_directory_property(options COMPILE_OPTIONS)
    # QT_STATICPLUGIN matters only to the plugins of the views, which would export themselves otherwise.
    list(APPEND flags ${options} ${ARG_OPTIONS} -std=c++20 -fPIC -DQT_NO_KEYWORDS -DQT_NO_DEBUG -DQT_STATICPLUGIN)
    foreach(library Qt6::Core Qt6::Gui Qt6::Network Qt6::Qml Qt6::QmlIntegration Qt6::Quick Qt6::HttpServer
                    Qt6::WebSockets Boost::headers GTest::gtest)
        get_target_property(folders ${library} INTERFACE_INCLUDE_DIRECTORIES)
        list(REMOVE_ITEM folders ${CMAKE_CXX_IMPLICIT_INCLUDE_DIRECTORIES})
        list(FILTER folders INCLUDE REGEX "^/")
        list(TRANSFORM folders PREPEND -isystem)
        list(APPEND flags ${folders})
    endforeach()

    set(text "")
    foreach(header ${ARG_HEADERS})
        set(header ${CMAKE_CURRENT_FUNCTION_LIST_DIR}/precompiled/${header})
        file(READ ${header} part)
        string(APPEND text "${part}")
        set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${header})
    endforeach()
    file(WRITE ${CMAKE_BINARY_DIR}/precompiled/${name}.h "${text}")
    execute_process(COMMAND ${CMAKE_CXX_COMPILER} ${flags} -x c++ -E -frewrite-includes -
        INPUT_FILE ${CMAKE_BINARY_DIR}/precompiled/${name}.h OUTPUT_VARIABLE read COMMAND_ERROR_IS_FATAL ANY)
    file(TIMESTAMP ${CMAKE_CXX_COMPILER} compiler UTC)
    string(SHA1 key "${flags} ${compiler} ${read}")

    set(scripts ${CMAKE_CURRENT_FUNCTION_LIST_DIR})
    set(header ${SHARED_CACHE}/precompiled/${name}-${key}.h)
    set(known "")
    if(EXISTS ${header})
        file(READ ${header} known)
    endif()
    if(NOT known STREQUAL text)
        file(WRITE ${header}.pch.sum ${key}) # what the compiler cache reads in place of 60 MB
        execute_process(COMMAND ${scripts}/whole ${header} cp ${CMAKE_BINARY_DIR}/precompiled/${name}.h
            COMMAND_ERROR_IS_FATAL ANY)
    endif()
    set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${header}) # somebody may empty the cache

    add_custom_command(OUTPUT precompiled/${name}-${key} DEPENDS ${header} VERBATIM
        COMMAND flock ${header} ${scripts}/precompile ${header} ${CMAKE_CXX_COMPILER} ${flags}
        COMMAND ${CMAKE_COMMAND} -E touch precompiled/${name}-${key}
        COMMENT "Precompiling the headers of the ${name}")
    add_custom_target(precompiled_${name} DEPENDS precompiled/${name}-${key})
    set_property(TARGET precompiled_${name} PROPERTY USE
        ${ARG_OPTIONS} -fPIC "SHELL:-Xclang -include-pch -Xclang \"${header}.pch\"")
    set_property(TARGET precompiled_${name} PROPERTY FLAGS ${flags} -Xclang -include-pch -Xclang ${header}.pch)
endfunction()

# precompile_ours(name): the same on top of the game's, with headers of this checkout. Each change to one of them
# compiles all that use it anew, so what a developer builds all day does without.
function(precompile_ours name)
    get_target_property(flags precompiled_game FLAGS)
    set(header ${CMAKE_CURRENT_FUNCTION_LIST_DIR}/precompiled/${name}.h)
    file(RELATIVE_PATH root ${CMAKE_BINARY_DIR} ${CMAKE_SOURCE_DIR})
    string(SHA1 key "${flags}") # so new headers of the system compile all of it anew
    set(precompiled precompiled/${name}-${key}.pch)
    add_custom_command(OUTPUT ${precompiled} DEPENDS ${header} precompiled_game DEPFILE ${precompiled}.d VERBATIM
        COMMAND ${CMAKE_CXX_COMPILER} ${flags} -I${root}/src -I${root} -fpch-instantiate-templates -Xclang
            -fno-pch-timestamp -MD -MF ${precompiled}.d -MT ${precompiled} -x c++-header ${header} -o ${precompiled}
        COMMENT "Precompiling the headers of the ${name}")
    file(WRITE ${CMAKE_BINARY_DIR}/${precompiled}.sum ours) # the compiler cache looks at each of the headers
    add_custom_target(precompiled_${name} DEPENDS ${precompiled})
    set_property(TARGET precompiled_${name} PROPERTY USE
        -fPIC "SHELL:-Xclang -include-pch -Xclang \"${CMAKE_BINARY_DIR}/${precompiled}\"")
endfunction()

# use_precompiled(target game|tests|server|state)
function(use_precompiled target name)
    get_target_property(options precompiled_${name} USE)
    target_compile_options(${target} PRIVATE ${options})
    add_dependencies(${target} precompiled_${name})
endfunction()

precompile(game HEADERS game.h)
if(JOINED)
    precompile_ours(server)
    precompile_ours(state)
endif()
# Not optimised: a test is compiled about as often as it is run.
get_target_property(gtest GTest::gtest INTERFACE_COMPILE_OPTIONS)
precompile(tests HEADERS game.h tests.h OPTIONS -O0 ${gtest})
