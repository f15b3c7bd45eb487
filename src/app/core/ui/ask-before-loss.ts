import { DestroyRef, inject } from '@angular/core';
import { GestureController } from '@ionic/angular/gesture-controller';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';
import { NavService } from './nav.service';

/** One more than that of the framework's own swipe, which leaves the page without asking. */
const PRIORITY = 102;
const FURTHEST_START = 50;
const SHORTEST_WAY = 70;

/**
 * For editors that stand in a page. Those in a window ask by `injectOwnModal`. Call it in a constructor, since it
 * injects.
 */
export function askBeforeLoss(wouldLose: () => boolean): void {
  const navService = inject(NavService);
  const editor = inject(DestroyRef);
  navService.editors.add(wouldLose);
  editor.onDestroy(() => navService.editors.delete(wouldLose));
  if (!inject(PlatformDefinitionService).isIos()) return;

  const swipe = inject(GestureController).create({
    el: inject(IonRouterOutlet).nativeEl,
    gestureName: 'ask-before-loss',
    gesturePriority: PRIORITY,
    canStart: ({ startX }) => startX <= FURTHEST_START && wouldLose(),
    onEnd: ({ deltaX }) => {
      if (deltaX > SHORTEST_WAY) navService.back();
    },
  });
  swipe.enable();
  editor.onDestroy(() => swipe.destroy());
}
