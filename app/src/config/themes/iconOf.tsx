import type { SVGProps } from "react";

/** What `app/build/icons.ts` makes each icon of. */
export const iconOf = (path: string, look: SVGProps<SVGSVGElement>) => (props: SVGProps<SVGSVGElement>) => (
  <svg viewBox="0 0 24 24" width="1em" height="1em" {...look} {...props}>
    <path fill="currentColor" d={path} />
  </svg>
);
