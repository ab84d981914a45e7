import type { SVGProps } from "react";

/** What `app/build/icons.ts` makes each icon of. One without a label only decorates: a screen reader passes it by. */
export const iconOf = (path: string, look: SVGProps<SVGSVGElement>) => (props: SVGProps<SVGSVGElement>) => (
  <svg
    viewBox="0 0 24 24"
    width="1em"
    height="1em"
    aria-hidden={!props["aria-label"] || undefined}
    {...look}
    {...props}
  >
    <path fill="currentColor" d={path} />
  </svg>
);
