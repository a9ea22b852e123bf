# Compiles through ccache, set up so that clones in different folders share their results. That holds as long
# as no definition and no generated source names the clone's folder. A header that is saved while something that
# includes it compiles must not be taken for the one that was read: its time is never ignored.
find_program(CCACHE ccache)
if(CCACHE)
    get_filename_component(clone ${CMAKE_CURRENT_LIST_DIR} DIRECTORY)
    set(CMAKE_CXX_COMPILER_LAUNCHER env
        CCACHE_BASEDIR=${clone}
        CCACHE_NOHASHDIR=1
        CCACHE_DEPEND=1
        CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,locale
        CCACHE_MAXSIZE=15G
        ${CCACHE})
    add_compile_options(-fdebug-prefix-map=${clone}=.)
endif()
