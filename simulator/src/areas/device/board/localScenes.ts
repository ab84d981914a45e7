/*
 * Runs stored scenes by sending the board's own "setOutput" for each output, so the rules of the
 * outputs, such as delays and groups, hold here too.
 */
import { done, type Neighbours, type Part, refused, table, whole } from "./part";

interface LocalScene {
  readonly name: string;
  /** Outputs, counted from 1. */
  readonly on?: readonly number[];
  readonly off?: readonly number[];
}

/** Scenes that a board stores itself, so that they run without the cloud. */
export function localScenes(scenes: readonly LocalScene[]): Part {
  let board: Neighbours | undefined;
  return {
    fitted: (neighbours) => (board = neighbours),
    sections: {
      local_scenes: table(
        "scenes",
        scenes.map(({ name }) => ({ name })),
      ),
    },
    commands: {
      runLocalScene({ id }) {
        // Scenes count from 1. A missing id is read as 0, finds nothing and is refused.
        const scene = scenes[whole(id) - 1];
        if (!scene) return refused("No such scene");
        // The "on" list goes first, so an output in both lists is told to go off last.
        for (const index of scene.on ?? []) board?.answer("setOutput", { index, value: 1 });
        for (const index of scene.off ?? []) board?.answer("setOutput", { index, value: 0 });
        return done;
      },
    },
  };
}
