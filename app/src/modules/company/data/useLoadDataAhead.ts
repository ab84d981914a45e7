import { useQueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { useServices } from "@/core/context/services";
import { useLoader } from "@/core/data/loading";
import { CompanyApi, companyKeys } from "../CompanyApi";

/** The page's code, and the part of the font with "≈": loaded later, that would cause a second layout. */
const fetchPage = () =>
  Promise.allSettled([import("./CompanyDataPage"), document.fonts.load('1em "Roboto Variable"', "≈")]);

/** For the page that links here. The function that it returns starts the load at the tap. */
export const useLoadDataAhead = () => {
  const { backend } = useServices();
  const queries = useQueryClient();
  const loader = useLoader((kept) => kept);
  useEffect(() => void fetchPage(), []);
  return () =>
    void queries.prefetchQuery({
      queryKey: companyKeys.data,
      queryFn: (asked) => loader(CompanyApi.data(backend), asked, {}),
    });
};
