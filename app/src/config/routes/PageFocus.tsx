import { useEffect, useEffectEvent } from "react";
import { NavigationType, useLocation, useNavigationType } from "react-router";
import { focusWhenThere } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { appName } from "@/platform/appName";
import { keepNewest } from "@/utils/keepNewest";
import { perStay } from "@/utils/services/account/perStay";

/** Identifies an element by its text, because a page has new elements when people return to it. */
type Place = Pick<HTMLElement, "tagName" | "ariaLabel" | "textContent">;

const most = 50;
const leftFor = perStay(() => new Map<string, Place>());

const find = ({ tagName, ariaLabel, textContent }: Place) =>
  [...document.querySelectorAll<HTMLElement>(tagName)].find(
    (element) => element.ariaLabel === ariaLabel && element.textContent === textContent,
  );

const heading = () => document.querySelector("h1");

/**
 * Puts the focus on the heading of a new page, for screen readers and keyboards, and on the way back on what people had
 * left.
 */
export const PageFocus = () => {
  const { key, pathname } = useLocation();
  const isBack = useNavigationType() === NavigationType.Pop;
  const left = leftFor(useServices());

  useEffect(() => {
    const note = ({ target }: FocusEvent) => {
      if (!(target instanceof HTMLElement) || !target.matches("main a, main button")) return;
      const { tagName, ariaLabel, textContent } = target;
      keepNewest(left, key, { tagName, ariaLabel, textContent }, most);
    };
    document.addEventListener("focusin", note);
    return () => document.removeEventListener("focusin", note);
  }, [key, left]);

  const last = isBack ? left.get(key) : undefined;
  // Nobody has opened the page that the app starts with. Its navigation type is "back", too.
  const opens = last ? () => find(last) : isBack ? undefined : heading;
  return <Opened key={pathname} find={opens} />;
};

const Opened = ({ find }: { find: (() => HTMLElement | null | undefined) | undefined }) => {
  const begin = useEffectEvent(() => {
    const title = heading()?.textContent;
    document.title = title ? `${title} · ${appName}` : appName;
    return find && focusWhenThere(find);
  });
  useEffect(() => begin(), []);
  return null;
};
