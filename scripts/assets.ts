// Everything in `src/assets/` that is made and not written: run it after a change of an icon or an
// illustration. The npm scripts do it before each build.
import './animations';
import './icons';
import './licenses';
import './pairing/write-wizards';
import './pictures';
