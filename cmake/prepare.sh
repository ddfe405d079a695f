# What ./play and ./check have in common.

say()
{
    printf '\n== %s\n' "$*"
}

install_packages()
{
    local wanted root=()
    wanted=$(sed 's/ *#.*//' packages.txt | grep . | paste -sd,)
    # Without sources apt knows only what is installed: nothing that is wrong with them keeps anybody from playing.
    apt-get satisfy --simulate -o Dir::Etc::SourceList=/dev/null -o Dir::Etc::SourceParts=/dev/null "$wanted" \
        >/dev/null 2>&1 && return

    say "Installing what is missing of packages.txt"
    [ "$(id -u)" = 0 ] || root=(sudo)
    "${root[@]}" apt-get update -qq || true # a broken list of somebody else's doesn't matter here
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get satisfy -y -qq --no-install-recommends "$wanted" && return
    say "That failed. Root can do it: apt-get satisfy --no-install-recommends '$wanted'"
    return 1
}

# is_set_up FOLDER COMPILER: not so when it names another one, or the place that the project was moved or copied from.
is_set_up()
{
    [ -f "$1/build.ninja" ] && grep -qx "CMAKE_CXX_COMPILER:.*=$2" "$1/CMakeCache.txt" &&
        [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$1/CMakeCache.txt")" -ef . ]
}

# build FOLDER [TARGET | -DOPTION=VALUE]...
build()
{
    local folder=$1 options=() targets=() compiler
    compiler=$(command -v clang++-19 || command -v clang++)
    shift
    for word in "$@"; do
        case "$word" in
            -D*) options+=("$word") ;;
            *) targets+=(--target "$word") ;;
        esac
    done
    say "Building in $folder"
    mkdir -p "$folder"
    (
        # Two at once would take each other's files, and headers that change later would go unnoticed. What a killed
        # build has left running counts, too.
        flock --nonblock 9 || { say "Waiting for another build there"; flock 9; }
        is_set_up "$folder" "$compiler" ||
            cmake --fresh -S . -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER="$compiler" "${options[@]}" --log-level=WARNING
        cmake --build "$folder" "${targets[@]}"
    ) 9<"$folder"
}
