interface Growing<World> {
  readonly world: World;
  /** Runs an area with everything created so far, and adds what it returns. */
  add<Share extends object | void>(
    area: (world: World) => Share,
  ): Growing<Share extends object ? World & Share : World>;
}

/** Builds the simulator area by area. An area that is added before one of its dependencies doesn't compile. */
export function grow<World extends object>(world: World): Growing<World> {
  return {
    world,
    add(area) {
      const share = area(world) ?? {};
      const taken = Object.keys(share).find((name) => name in world);
      if (taken) throw new Error(`The world has "${taken}" already`);
      return grow(Object.assign(world, share)) as never;
    },
  };
}
