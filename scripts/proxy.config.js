// The development server passes these on, so that the app finds its API at the page's own origin.
const target = process.env.BACK_END_URL;

export default Object.fromEntries(
  ['/brellin-workplace-app-api', '/control'].map((path) => [
    path,
    { target, changeOrigin: false, xfwd: true },
  ]),
);
