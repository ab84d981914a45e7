import type { SVGProps } from "react";

/**
 * Renders each icon that `app/build/icons.ts` makes. One without a label is decoration, and hidden from screen readers.
 */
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
