import type { SVGProps } from "react";

/** What `app/build/icons.ts` makes each icon of. */
export const iconOf = (path: string, rule?: "evenodd") => (props: SVGProps<SVGSVGElement>) => (
  <svg viewBox="0 0 24 24" width="1em" height="1em" {...props}>
    <path fill="currentColor" fillRule={rule} d={path} />
  </svg>
);
