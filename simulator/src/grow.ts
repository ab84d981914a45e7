interface Growing<World> {
  readonly world: World;
  /** Runs an area on the world so far. What it returns is part of the world from then on. */
  add<Share extends object | void>(
    area: (world: World) => Share,
  ): Growing<Share extends object ? World & Share : World>;
}

/** Builds a world area by area. An area that comes before something that it needs doesn't compile. */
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
