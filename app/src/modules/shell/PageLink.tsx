import type { ComponentProps } from "react";
import { useHref, useLinkClickHandler, type NavigateOptions } from "react-router";

interface Props extends ComponentProps<"a">, Pick<NavigateOptions, "state" | "viewTransition"> {
  readonly to: string;
}

/** A link of the navigation. The router's own component would add much code for prefetching. */
export const PageLink = ({ to, state, viewTransition, onClick, children, ...rest }: Props) => {
  const follow = useLinkClickHandler(to, { state, viewTransition });
  return (
    <a
      {...rest}
      href={useHref(to)}
      onClick={(event) => {
        onClick?.(event);
        if (!event.defaultPrevented) follow(event);
      }}
    >
      {children}
    </a>
  );
};
